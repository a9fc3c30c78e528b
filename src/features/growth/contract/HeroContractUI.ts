import { type Button, component, type Label, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroContractUI: HeroContractUI;
  }
}

@component('HeroContractUI')
export class HeroContractUI extends EntityView {
  /** The guest, and his name. */
  heroSpr!: Sprite;
  heroDesSpr!: Sprite;
  /** The hero who is bound to him. */
  choiceHeroComp!: AssetDefaultComp;
  qyHeroComp!: AssetDefaultComp;
  choiceHeroBtn!: Button;
  /** Its child "Label" names what it does. */
  clickQyBtn!: Button;
  /** Carries a `CountDownComp`. */
  timeLabel!: Label;
  /** 0 while nobody is chosen. */
  stateUI!: StateView;
  /** Marks a contract that holds, and a guest who has not come yet. */
  ljSpr!: Sprite;
  xsSpr!: Sprite;
}
