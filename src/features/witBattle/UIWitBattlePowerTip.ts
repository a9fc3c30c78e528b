import { component, type Label } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    'WitBattle/UIWitBattlePowerTip': UIWitBattlePowerTip;
  }
}

const [LESS, MORE] = [0, 1];

/** The difference between a new army and the saved one. */
@component('WitBattle/UIWitBattlePowerTip')
export class UIWitBattlePowerTip extends BaseComponent {
  state!: StateView;
  power!: Label;

  updateData(change: number): void {
    this.node.active = change !== 0;
    this.state.CurState = change < 0 ? LESS : MORE;
    this.power.text = `${change < 0 ? '-' : ''}${Utils.convertPower(Math.abs(change))}`;
  }
}
