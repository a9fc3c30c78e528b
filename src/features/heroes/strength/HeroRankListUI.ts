import { type Button, component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroRankListUI: HeroRankListUI;
  }
}

@component('HeroRankListUI')
export class HeroRankListUI extends EntityView {
  list!: List;
  /** Each with a `StateView`, 1 for the chosen one. */
  btnpvp!: Button;
  btnpve!: Button;

  /** Called by the close button; the entity fills it in. */
  closeView(): void {}
}
