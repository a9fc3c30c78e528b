import { type Button, component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { ArmySettingLayout } from './ArmySettingLayout';

declare global {
  interface Components {
    ArmySettingView: ArmySettingView;
  }
}

@component('ArmySettingView')
export class ArmySettingView extends EntityView {
  /** 0 for members, 1 for the leader, 2 for the leader while the guild is being dissolved. */
  postState!: StateView;
  settingLayout!: ArmySettingLayout;
  dissolveTimeLb!: Label;
  btnExit!: Button;
  /** The first button begins the dissolution, the second cancels it. */
  btnsDissolve!: Button[];

  clickExit(): void {}
  clickDissolve(): void {}

  override onLoad(): void {
    this.btnExit.node.on('click', () => this.clickExit());
    for (const { node } of this.btnsDissolve) node.on('click', () => this.clickDissolve());
  }
}
