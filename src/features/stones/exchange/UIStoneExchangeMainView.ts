import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIStoneExchangeItem } from './UIStoneExchangeItem';

declare global {
  interface Components {
    'StoneExchange/UIStoneExchangeMainView': UIStoneExchangeMainView;
  }
}

@component('StoneExchange/UIStoneExchangeMainView')
export class UIStoneExchangeMainView extends EntityView {
  /** The exchange for a random stone, and the one for a chosen stone. */
  item1!: UIStoneExchangeItem;
  item2!: UIStoneExchangeItem;
}
