import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { NamedSuit, UIStoneGoods } from './UIStoneGoods';

declare global {
  interface Components {
    'StoneExchange/UIStoneExchangeSelect': UIStoneExchangeSelect;
  }
}

@component('StoneExchange/UIStoneExchangeSelect')
export class UIStoneExchangeSelect extends EntityView {
  stoneGod!: UIStoneGoods[];

  updateData(suits: readonly NamedSuit[]): void {
    this.stoneGod.forEach((slot, i) => slot.updateData(suits[i]));
  }
}
