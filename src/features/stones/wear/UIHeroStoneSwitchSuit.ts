import { type Button, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIHeroStoneSuitInfo } from '../widgets/UIHeroStoneSuitInfo';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneSwitchSuit': UIHeroStoneSwitchSuit;
  }
}

/** The sets of the shown team, and a button for its total attributes. */
@component('HeroStone/UIHeroStoneSwitchSuit')
export class UIHeroStoneSwitchSuit extends EntityView {
  suitInfo!: UIHeroStoneSuitInfo;
  btnAttr!: Button;
  nodeParent!: SceneNode;
}
