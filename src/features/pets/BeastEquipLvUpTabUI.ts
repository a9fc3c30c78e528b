import { type Button, component, type Label, type RichText, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetCostItemComp } from '../../items/AssetCostItemComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    BeastEquipLvUpTabUI: BeastEquipLvUpTabUI;
    BeastExtraRow: BeastExtraRow;
  }
}

/** A property that the piece gains at a certain level. */
@component('BeastExtraRow')
export class BeastExtraRow extends BaseComponent {
  attrLb!: Label;
  attrValLb!: RichText;
}

@component('BeastEquipLvUpTabUI')
export class BeastEquipLvUpTabUI extends EntityView {
  /** 1 at the highest level. */
  rootState!: StateView;
  attrTitleLb!: RichText;
  attrLy!: SceneNode;
  addTypeLb!: RichText;
  extraLy!: SceneNode;
  costItem1!: AssetCostItemComp;
  costItem2!: AssetCostItemComp;
  btnUp!: Button;
}
