import { type Button, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    TaskRewardUI: TaskRewardUI;
  }
}

@component('TaskRewardUI')
export class TaskRewardUI extends EntityView {
  /** Shows one of the states of `BoxState`. */
  stateView!: StateView;
  rewardLo!: SceneNode;
  leftBtn!: Button;
  rightBtn!: Button;
  title!: LabelEx;
  onClickLeft: () => void = () => {};
  onClickRight: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.leftBtn.node.on('click', () => this.onClickLeft(), this);
    this.rightBtn.node.on('click', () => this.onClickRight(), this);
  }
}
