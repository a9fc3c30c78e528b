import { type Button, component, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../widgets/HeroItemCountrySift';

declare global {
  interface Components {
    ChoiceHeroView: ChoiceHeroView;
  }
}

@component('ChoiceHeroView')
export class ChoiceHeroView extends EntityView {
  list!: List;
  /** Shown when the list is empty. */
  nothing!: SceneNode;
  countrySift!: HeroItemCountrySift;
  btn1!: Button;
}
