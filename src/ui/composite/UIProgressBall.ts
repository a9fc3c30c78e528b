import { component, type ProgressBar, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UIProgressBall: UIProgressBall;
  }
}

/** A progress display in the form of a ball that fills with water. */
@component('UIProgressBall')
export class UIProgressBall extends BaseComponent {
  bar!: ProgressBar;
  /** The water's surface. In the prefab it is where a full ball has it. */
  line!: SceneNode;
  ballNode!: SceneNode;

  private full: number | null = null;

  /** `ratio` is from 0 to 1. */
  updateData(ratio: number): void {
    this.full ??= this.line.y;
    this.bar.progress = ratio;
    this.line.y = this.full - this.ballNode.height * (1 - ratio);
  }
}
