import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { LabelEx } from '../../../ui/display/LabelEx';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroReplaceSelectView: HeroReplaceSelectView;
  }
}

@component('HeroReplaceSelectView')
export class HeroReplaceSelectView extends EntityView {
  titleLbEx!: LabelEx;
  /** Texts that say what is wanted, and that the player has nothing of it. */
  expLbEx!: LabelEx;
  noLbEx!: LabelEx;
  list!: List;
  /** 0 while something can be chosen, else 1. */
  hasState!: StateView;
  onClickConfirm: () => void = () => {};
}
