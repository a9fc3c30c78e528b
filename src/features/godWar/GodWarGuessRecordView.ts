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
  /** Of `GodWarGuessRecordItem`. */
  list!: List;
  /** Takes all rewards. */
  rewardNode!: SceneNode;
  rewardBtnLb!: Label;
  noRecNode!: SceneNode;
  rewardRed!: RedNodeComp;

  onClickReward(): void {}
}
