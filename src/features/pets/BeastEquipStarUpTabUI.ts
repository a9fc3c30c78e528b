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
  /** 1 when the piece has all stars. */
  rootState!: StateView;
  rateLb!: Label;
  starLy!: SceneNode;
  /** Filled according to the progress towards the next star. */
  lightSp!: Sprite;
  attrLb!: Label;
  attrValLb!: Label;
  costItem1!: AssetCostItemComp;
  costItem2!: AssetCostItemComp;
  btnOne!: Button;
  btnTen!: Button;
  /** Announces a completed stage. */
  proUpTipParent!: ClipPlayer;
  upLb!: Label;
  upLeftLb!: Label;
  upRightLb!: Label;
}
