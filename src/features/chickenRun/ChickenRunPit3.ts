import { ASSET } from '../../base/ASSET';
import { EVENT_ITEM } from '../../base/ItemDefine';
import { component } from '../../engine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit3: ChickenRunPit3;
  }
}

/** A field that raises the level of another field. */
@component('ChickenRunPit3')
export class ChickenRunPit3 extends BaseChickenRunPit {
  protected override _onInitView(): void {
    this.showAsset(ASSET.xFeather, EVENT_ITEM.raise, 1);
  }
}
