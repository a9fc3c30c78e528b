import {
  type Button,
  type ClipPlayer,
  component,
  type Label,
  type SceneNode,
  type Sprite,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetCostItemComp } from '../../items/AssetCostItemComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    BeastEquipStarUpTabUI: BeastEquipStarUpTabUI;
  }
}

@component('BeastEquipStarUpTabUI')
export class BeastEquipStarUpTabUI extends EntityView {
  /** 1 at the highest star. */
  rootState!: StateView;
  rateLb!: Label;
  starLy!: SceneNode;
  /** Filled as far as the next star has come. */
  lightSp!: Sprite;
  attrLb!: Label;
  attrValLb!: Label;
  costItem1!: AssetCostItemComp;
  costItem2!: AssetCostItemComp;
  btnOne!: Button;
  btnTen!: Button;
  /** Tells of a stage that is done. */
  proUpTipParent!: ClipPlayer;
  upLb!: Label;
  upLeftLb!: Label;
  upRightLb!: Label;
}
