import { type SceneNode, Vec2 } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/**
 * Shakes the whole screen, then removes itself from its node. The time counts from when it was added, so add a new one
 * for each shake.
 */
export class Shake extends BaseComponent {
  private target: SceneNode | null = null;
  private interval = 0;
  private duration = 0;
  private radius = 0;
  private isOpen = false;
  private time = 0;
  private lastKick = 0;
  private offset = Vec2.ZERO;
  private shank_I = 0;

  /** Starts to shake. Arguments that are 0 or left out keep their last values. Times are in seconds. */
  exe(target?: SceneNode | null, interval?: number, duration?: number, radius?: number): void {
    this.offset = Vec2.ZERO;
    this.shank_I = 0;
    this.target = target || this.target;
    this.interval = interval || this.interval;
    this.duration = duration || this.duration;
    this.radius = radius || this.radius;
    this.isOpen = true;
  }

  reset(target?: SceneNode | null, interval?: number, duration?: number, radius?: number): void {
    this.stop();
    this.exe(target, interval, duration, radius);
  }

  stop(): void {
    this.isOpen = false;
    if (this.target?.valid) this.target.position = Vec2.ZERO;
  }

  delete(): void {
    this.stop();
    this.target = null;
    this.destroy();
  }

  override update(dt: number): void {
    this.time += dt;
    if (!this.isOpen || this.time - this.lastKick <= this.interval) return;
    this.lastKick = this.time;
    this.kick();
  }

  private kick(): void {
    const { x, y } = this.offset;
    const turn = (before: number) => (before > 0 ? -this.radius : this.radius);
    this.offset = this.shank_I % 2 === 0 ? new Vec2(turn(x), y) : new Vec2(x, turn(y));
    this.shank_I++;
    if (this.target?.valid) this.target.position = this.target.position.plus(this.offset);
    if (this.time >= this.duration) this.delete();
  }
}
