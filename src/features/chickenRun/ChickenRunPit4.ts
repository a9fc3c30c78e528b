import { ASSET } from '../../base/ASSET';
import { EVENT_ITEM } from '../../base/ItemDefine';
import { component } from '../../engine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit4: ChickenRunPit4;
  }
}

/** A field that deals three cards. */
@component('ChickenRunPit4')
export class ChickenRunPit4 extends BaseChickenRunPit {
  protected override _onInitView(): void {
    this.showAsset(ASSET.xFeather, EVENT_ITEM.cards, 1);
  }
}
