import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../widgets/HeroItemCountrySift';

declare global {
  interface Components {
    ChoiceHeroView: ChoiceHeroView;
  }
}

@component('ChoiceHeroView')
export class ChoiceHeroView extends EntityView {
  list!: List;
  countrySift!: HeroItemCountrySift;
  btn1!: Button;
}
