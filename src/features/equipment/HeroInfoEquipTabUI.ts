import { type Button, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    HeroInfoEquipTabUI: HeroInfoEquipTabUI;
  }
}

@component('HeroInfoEquipTabUI')
export class HeroInfoEquipTabUI extends EntityView {
  /** Places of the equipment; each has a `StateView` (1 empty, 2 worn) and an item "assetItem". */
  slotWuqi!: SceneNode;
  slotYifu!: SceneNode;
  slotHushou!: SceneNode;
  slotXiezi!: SceneNode;
  /** Place of the hero's weapon: 0 locked, 1 empty, 2 worn. */
  nodeArtifact!: SceneNode;
  btnLoad!: Button;
  btnUnload!: Button;
  weaponAsset!: AssetDefaultComp;
  /** One node per place, with the children "inRangeRed" and "noInRangeRed", which are red dots. */
  equipReds!: SceneNode[];
  inRangeWeaponRed!: RedNodeComp;
  noRangeWeaponRed!: RedNodeComp;
  v_cdc_limitTime!: CountDownComp;
  v_node_limitTime!: SceneNode;
  v_node_limitTag!: SceneNode;
}
