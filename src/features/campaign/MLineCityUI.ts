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
  /** 1 shows the button that opens the formation. */
  state!: StateView;
  btnSure!: Button;
  sureLb!: LabelEx;
  btnEmbattle!: Button;
  /** The idle rewards of the pass, with a child for each kind. */
  outputGrp!: SceneNode;
  /** 0 for a pass of the campaign, 1 for the abyss. */
  stateView!: StateView;
  /** The conditions of the pass, one child each: player's level, harder pass, previous pass. */
  conditionNode!: SceneNode;
  conditionBtn!: Button;
}
