import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';

declare global {
  interface Components {
    BeastEquipInfoTipUI: BeastEquipInfoTipUI;
  }
}

@component('BeastEquipInfoTipUI')
export class BeastEquipInfoTipUI extends EntityView {
  assetItem!: AssetDefaultComp;
  nameLb!: Label;
  typeLb!: Label;
  attrLy!: SceneNode;
}
