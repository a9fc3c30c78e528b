import { component, type ProgressBar, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UIProgressBall: UIProgressBall;
  }
}

/** A ball that fills with water. */
@component('UIProgressBall')
export class UIProgressBall extends BaseComponent {
  bar!: ProgressBar;
  /** The surface of the water, which the prefab shows in a full ball. */
  line!: SceneNode;
  ballNode!: SceneNode;

  private full: number | null = null;

  /** From 0 to 1. */
  updateData(ratio: number): void {
    this.full ??= this.line.y;
    this.bar.progress = ratio;
    this.line.y = this.full - this.ballNode.height * (1 - ratio);
  }
}
