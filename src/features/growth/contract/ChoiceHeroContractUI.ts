import { type Button, component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    ChoiceHeroContractUI: ChoiceHeroContractUI;
  }
}

@component('ChoiceHeroContractUI')
export class ChoiceHeroContractUI extends EntityView {
  heroList!: List;
  choiceHeroComp!: AssetDefaultComp;
  qyHeroComp!: AssetDefaultComp;
  /** Transparent button over the chosen hero. */
  choiceHeroBtn!: Button;
  clickQyBtn!: Button;
  /** 1 once a hero is chosen. */
  stateUI!: StateView;
}
