import { component, random, type SceneNode, Vec2 } from '../../engine';
import { BurstMotion } from './BurstMotion';

declare global {
  interface Components {
    Shake: Shake;
  }
}

/** Shakes a node around its place, weaker and weaker. */
@component('Shake')
export class Shake extends BurstMotion {
  private place = Vec2.ZERO;
  private time = 0;

  override onLoad(): void {
    this.place = this.targetNode?.position ?? Vec2.ZERO;
  }

  protected override play(): void {
    if (!this.playIng) super.play();
  }

  protected begin(): void {
    this.time = 0;
  }

  protected move(target: SceneNode, dt: number): boolean {
    this.time += dt;
    const reach = this.radius * Math.max(1 - this.time / this.duration, 0);
    const { x, y } = this.place;
    target.position = { x: x + outwards(random(-reach, reach)), y: y + outwards(random(-reach, reach)) };
    return this.time < this.duration;
  }

  protected rest(target: SceneNode): void {
    target.position = this.place;
  }
}

/** Rounds to the next whole number away from 0. */
const outwards = (value: number): number => (value > 0 ? Math.ceil(value) : Math.floor(value));
