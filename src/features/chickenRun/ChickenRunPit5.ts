import { component } from '../../engine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit5: ChickenRunPit5;
  }
}

/** A field with a die whose number the player chooses. */
@component('ChickenRunPit5')
export class ChickenRunPit5 extends BaseChickenRunPit {
  protected override _onInitView(): void {
    this.showAsset(...this._actCfg.dice_tech, 1);
  }
}
