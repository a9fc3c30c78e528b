import { type Button, component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    MailMainView: MailMainView;
  }
}

@component('MailMainView')
export class MailMainView extends EntityView {
  list!: List;
  curLb!: Label;
  maxLb!: Label;
  readBtnLb!: Label;
  readBtn!: Button;
  rewardBtn!: Button;
  /** Shown while there are no letters. */
  nobody!: SceneNode;

  clickDelRead: () => void = () => {};
  clickAllReward: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.readBtn.node.on('click', () => this.clickDelRead());
    this.rewardBtn.node.on('click', () => this.clickAllReward());
  }
}
