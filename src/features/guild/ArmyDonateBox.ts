import { component, type Label, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { StateView } from '../../ui/display/StateView';
import { DonateBoxState } from './ArmyDefine';

declare global {
  interface Components {
    ArmyDonateBox: ArmyDonateBox;
  }
}

/** State of the box's picture: 0 can be taken, 1 cannot be taken, 2 was taken. */
const LOOKS: Readonly<Record<DonateBoxState, number>> = {
  [DonateBoxState.Reward]: 0,
  [DonateBoxState.Limit]: 1,
  [DonateBoxState.MaxMember]: 1,
  [DonateBoxState.Rewarded]: 2,
};

/** A box that opens at a certain number of guild points. */
@component('ArmyDonateBox')
export class ArmyDonateBox extends BaseComponent {
  iconSp!: Sprite;
  numLb!: Label;

  clickSelf(): void {}

  override onLoad(): void {
    this.node.on('click', () => this.clickSelf());
  }

  updateView(cost: number, state: DonateBoxState): void {
    this.numLb.text = String(cost);
    this.node.getComponent(StateView)!.CurState = LOOKS[state];
  }
}
