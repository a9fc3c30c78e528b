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
  /** Its cells are `ArenaChallengeItem`s. */
  list!: List;
  freeCntLb!: Label;

  /** Called by the button in the prefab. */
  clickFresh: () => void = () => {};

  /** Shows how many free fights are left today. */
  setFreeCnt(count: number): void {
    this.freeCntLb.text = TextLanguage.getText(Strings.s2230009) + count;
  }
}
