import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { StateView } from '../../ui/display/StateView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    MLineCityUI: MLineCityUI;
  }
}

@component('MLineCityUI', { single: true })
export class MLineCityUI extends EntityView {
  titleLb!: Label;
  /** The boss. */
  skeView!: SkeletonComponent;
  listReward!: AssetShowList;
  /** 1 with the way to the line-up. */
  state!: StateView;
  btnSure!: Button;
  sureLb!: LabelEx;
  btnEmbattle!: Button;
  /** What idle heroes find here, by kind. */
  outputGrp!: SceneNode;
  /** 0 a pass of the campaign, 1 one of the abyss. */
  stateView!: StateView;
  /** Its children are what opens the pass: role level, harder pass, previous pass. */
  conditionNode!: SceneNode;
  conditionBtn!: Button;
}
