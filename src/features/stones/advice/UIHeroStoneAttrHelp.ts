import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneAttrHelp': UIHeroStoneAttrHelp;
  }
}

@component('HeroStone/UIHeroStoneAttrHelp')
export class UIHeroStoneAttrHelp extends EntityView {
  /** One label for each place. */
  attName!: Label[];
}
