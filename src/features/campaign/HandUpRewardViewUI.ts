import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';
import type { ProgressExp } from '../../ui/controls/ProgressExp';

declare global {
  interface Components {
    HandUpRewardViewUI: HandUpRewardViewUI;
  }
}

@component('HandUpRewardViewUI', { single: true })
export class HandUpRewardViewUI extends EntityView {
  outputGrp!: SceneNode;
  timeLb!: Label;
  rewardList!: AssetShowList;
  lvLb!: Label;
  /** The player's level progress, which rises to the new value. */
  expBar!: ProgressExp;
}
