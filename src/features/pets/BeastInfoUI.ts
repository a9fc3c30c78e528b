import { type Button, component, type Label, type RichText, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetCostItemComp } from '../../items/AssetCostItemComp';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { UIPowerComp } from '../../ui/composite/UIPowerComp';
import type { UISkillComp } from '../../ui/composite/UISkillComp';
import type { StateView } from '../../ui/display/StateView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    BeastInfoUI: BeastInfoUI;
  }
}

@component('BeastInfoUI')
export class BeastInfoUI extends EntityView {
  /** 1 at the highest level. */
  rootState!: StateView;
  petSp!: SkeletonComponent;
  powerComp!: UIPowerComp;
  nameLb!: Label;
  skillNameLb!: RichText;
  skillDescLb!: RichText;
  preLvLb!: Label;
  nextLvLb!: Label;
  extraLy!: SceneNode;
  skillComp!: UISkillComp;
  btnUp!: Button;
  redPoint!: RedNodeComp;
  costItem1!: AssetCostItemComp;
  costItem2!: AssetCostItemComp;
  upTipLb!: RichText;
}
