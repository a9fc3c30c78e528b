import { type Button, component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    UIMathchTowerResult: UIMathchTowerResult;
  }
}

@component('UIMathchTowerResult')
export class UIMathchTowerResult extends EntityView {
  /** 0 won, 1 lost. */
  state!: StateView;
  win_resName!: Label;
  win_resNum!: Label;
  win_time!: Label;
  win_btnText!: Label;
  win_btn!: Button;
  lose_btnBack!: Button;
  lost_btnBattle!: Button;
}
