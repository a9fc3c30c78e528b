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
  /** Pictures of the guest and of his name. */
  heroSpr!: Sprite;
  heroDesSpr!: Sprite;
  /** The player's hero to whom the guest is linked. */
  choiceHeroComp!: AssetDefaultComp;
  qyHeroComp!: AssetDefaultComp;
  choiceHeroBtn!: Button;
  /** Its child "Label" holds the button's text. */
  clickQyBtn!: Button;
  /** Carries a `CountDownComp`. */
  timeLabel!: Label;
  /** 0 while no hero is chosen. */
  stateUI!: StateView;
  /** Shown once the contract is signed, and until then. */
  ljSpr!: Sprite;
  xsSpr!: Sprite;
}
