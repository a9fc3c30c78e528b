import { type Button, component, type Label, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { SkeletonComponent } from '../../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    FirstRechargeUI: FirstRechargeUI;
  }
}

@component('FirstRechargeUI')
export class FirstRechargeUI extends EntityView {
  /** The rewards of the day that is shown. */
  assetList!: List;
  /** The item that the purchase gives at once. */
  assetItem!: AssetDefaultComp;
  countDownLb!: Label;
  progreeLb!: Label;
  /** 0 buy, 1 claim, 2 claimed. */
  priceBtnNode!: SceneNode;
  btnLb!: Label;
  skBoss!: SkeletonComponent;
  nameLb!: Label;
  country!: Sprite;
  btnPre!: Button;
  btnNext!: Button;
  starParent!: SceneNode;
}
