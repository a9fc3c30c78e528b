import { type Button, component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    EquipInfoUI: EquipInfoUI;
  }
}

@component('EquipInfoUI')
export class EquipInfoUI extends EntityView {
  labelName!: Label;
  labelDesc!: Label;
  listAttrs!: List;
  item!: AssetDefaultComp;
  btnSell!: Button;
  btnHeC!: Button;
  btnUnload!: Button;
  btnInstead!: Button;
  btnDress!: Button;
  lbPower!: Label;
  /** Shows one of the states of `EquipState`; smaller without buttons. */
  size!: StateView;
}
