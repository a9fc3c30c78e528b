import { ASSET } from '../../base/ASSET';
import { component } from '../../engine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit4: ChickenRunPit4;
  }
}

const CARDS = 5;

/** A field that deals three cards. */
@component('ChickenRunPit4')
export class ChickenRunPit4 extends BaseChickenRunPit {
  protected override _onInitView(): void {
    this.showAsset(ASSET.xFeather, CARDS, 1);
  }
}
