import { type Button, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIHeroStoneSuitInfo } from '../widgets/UIHeroStoneSuitInfo';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneSwitchSuit': UIHeroStoneSwitchSuit;
  }
}

/** The suits of the shown team, with the way to all that it gives. */
@component('HeroStone/UIHeroStoneSwitchSuit')
export class UIHeroStoneSwitchSuit extends EntityView {
  suitInfo!: UIHeroStoneSuitInfo;
  btnAttr!: Button;
  nodeParent!: SceneNode;
}
