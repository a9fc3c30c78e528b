import { component, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';

declare global {
  interface Components {
    GodWarGuessRecordView: GodWarGuessRecordView;
  }
}

@component('GodWarGuessRecordView')
export class GodWarGuessRecordView extends EntityView {
  /** Its rows are `GodWarGuessRecordItem`. */
  list!: List;
  /** The button that takes all rewards. */
  rewardNode!: SceneNode;
  rewardBtnLb!: Label;
  noRecNode!: SceneNode;
  rewardRed!: RedNodeComp;

  onClickReward(): void {}
}
