import { type Button, component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    EquipNoteTipView: EquipNoteTipView;
  }
}

@component('EquipNoteTipView')
export class EquipNoteTipView extends EntityView {
  /** 1 if the note cannot be made from others. */
  state!: StateView;
  asset!: AssetDefaultComp;
  nameLb!: Label;
  hasLb!: Label;
  desLb!: Label;
  combineBtn!: Button;
  getBtn!: Button;
  onClickCombine?: () => void;
  onClickGet?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.combineBtn.node.on('click', () => this.onClickCombine?.());
    this.getBtn.node.on('click', () => this.onClickGet?.());
  }
}
