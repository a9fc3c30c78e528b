import { component, type SceneNode } from '../../engine';
import { BurstMotion } from './BurstMotion';

declare global {
  interface Components {
    Swing: Swing;
  }
}

/** Rotates a node to both sides by up to `radius` degrees; one swing takes `duration` seconds. */
@component('Swing')
export class Swing extends BurstMotion {
  /** Swings in each burst. */
  boutNum = 1;

  private angle = 0;
  private time = 0;
  private left = 1;

  override onLoad(): void {
    this.angle = this.targetNode?.angle ?? 0;
  }

  playSwing(): void {
    this.playIng = true;
  }

  stopSwing(): void {
    this.playIng = false;
  }

  protected begin(): void {
    this.time = 0;
    this.left = this.boutNum;
  }

  protected move(target: SceneNode, dt: number): boolean {
    this.time += dt;
    target.angle = this.angle + this.radius * wave(this.time / (this.duration / 4));
    if (this.time < this.duration) return true;
    this.time = 0;
    return --this.left !== 0;
  }

  protected rest(target: SceneNode): void {
    target.angle = this.angle;
  }
}

/** The angle, from -1 to 1, after this many quarters of a swing: down to -1, up to 1 and back to 0. */
function wave(quarter: number): number {
  if (quarter <= 1) return -quarter;
  return quarter <= 3 ? quarter - 2 : 4 - quarter;
}
