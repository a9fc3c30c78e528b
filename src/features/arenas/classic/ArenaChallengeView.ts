import { component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArenaChallengeView: ArenaChallengeView;
  }
}

@component('ArenaChallengeView')
export class ArenaChallengeView extends EntityView {
  /** Of `ArenaChallengeItem`. */
  list!: List;
  freeCntLb!: Label;

  /** The prefab's button calls it. */
  clickFresh: () => void = () => {};

  /** How many fights are free today. */
  setFreeCnt(count: number): void {
    this.freeCntLb.text = TextLanguage.getText(Strings.s2230009) + count;
  }
}
