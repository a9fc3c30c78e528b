import { type Button, component, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    HeroContractLeaveUI: HeroContractLeaveUI;
  }
}

@component('HeroContractLeaveUI')
export class HeroContractLeaveUI extends EntityView {
  heroSpr!: Sprite;
  heroDesSpr!: Sprite;
  /** The player's hero to whom the guest was linked. */
  choiceHeroComp!: AssetDefaultComp;
  qyHeroComp!: AssetDefaultComp;
  clickGoToBtn!: Button;
}
