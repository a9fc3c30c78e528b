import { component, type Label, type SceneNode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UIXiaoStep: UIXiaoStep;
  }
}

/** Shows how many moves are left. */
@component('UIXiaoStep')
export class UIXiaoStep extends BaseComponent {
  stepNode!: SceneNode;
  noneStepNode!: SceneNode;
  stepText!: Label;

  updateStep(steps: number): void {
    this.stepText.text = String(steps);
    this.stepNode.active = steps > 0;
    this.noneStepNode.active = steps <= 0;
  }
}
