import { EggLeagueCamp } from '../../base/Define';
import { component, type SpriteFrame, tween } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    EggUnionSelCampItem: EggUnionSelCampItem;
  }
}

const TOP = 125;
const BOTTOM = -125;
/** When a slowing reel falls below this share of its top speed, it shows the final camp. */
const NEAR_THE_END = 0.8;
const STANDS = 10;
const TO_THE_MIDDLE = 0.5;
const { Chicken, Egg } = EggLeagueCamp;

/** A reel that spins and stops at a camp. */
@component('EggUnionSelCampItem')
export class EggUnionSelCampItem extends BaseComponent {
  /** The moving picture. */
  unknowNode!: SpriteLoader;
  eggSf!: SpriteFrame;
  chickenSf!: SpriteFrame;
  /** Acceleration and top speed, in units and seconds. */
  accelerate = 100;
  maxSpeed = 1000;
  /** Seconds at top speed. */
  maxSpeedTime = 1;

  private camp: EggLeagueCamp = Egg;
  private onEnd: (() => void) | null = null;
  private next: EggLeagueCamp = Egg;
  private speed = 0;
  private atFullSpeed = 0;
  private direction = 1;

  /** Spins the reel until it stops at this camp, then calls `onEnd`. */
  run(camp: EggLeagueCamp, onEnd: () => void): void {
    this.camp = camp;
    this.onEnd = onEnd;
    [this.speed, this.atFullSpeed, this.direction] = [0, 0, 1];
  }

  show(camp: EggLeagueCamp): void {
    this.unknowNode.targetSpFrame = camp === Chicken ? this.chickenSf : this.eggSf;
  }

  override update(dt: number): void {
    if (!this.onEnd) return;
    const { node } = this.unknowNode;
    const y = node.y - this.speed * dt;
    if (y <= BOTTOM) this.turn();
    node.y = y <= BOTTOM ? TOP : y;
    if (this.direction < 0 && this.speed <= STANDS) return this.stop();
    this.speed = Math.min(this.speed + this.accelerate * this.direction * dt, this.maxSpeed);
    if (this.direction < 0 || this.speed < this.maxSpeed) return;
    this.atFullSpeed += dt;
    if (this.atFullSpeed >= this.maxSpeedTime) this.direction = -1;
  }

  private turn(): void {
    if (this.direction < 0 && this.speed <= NEAR_THE_END * this.maxSpeed) return this.show(this.camp);
    this.show(this.next);
    this.next = this.next === Egg ? Chicken : Egg;
  }

  private stop(): void {
    const onEnd = this.onEnd;
    this.onEnd = null;
    onEnd?.();
    tween(this.unknowNode.node).to(TO_THE_MIDDLE, { x: 0, y: 0 }).start();
  }
}
