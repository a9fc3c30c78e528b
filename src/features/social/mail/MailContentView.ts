import { type Button, component, type Label, type List, type RichText } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    MailContentView: MailContentView;
  }
}

@component('MailContentView')
export class MailContentView extends EntityView {
  /** 0 without a reward, 1 when it can be taken, 2 when it was taken. */
  state!: StateView;
  titleLb!: RichText;
  contentLb!: RichText;
  rewardList!: List;
  dateLb!: Label;
  timeLb!: Label;
  rewardBtn!: Button;
  closeBtn!: Button;

  clickReward: () => void = () => {};
  closeView: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.rewardBtn.node.on('click', () => this.clickReward());
    this.closeBtn.node.on('click', () => this.closeView());
  }
}
