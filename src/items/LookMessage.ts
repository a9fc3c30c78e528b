import { component } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    LookMessage: LookMessage;
  }
}

/** Says in a layout which news about assets its node is for. Nothing follows from it yet. */
@component('LookMessage')
export class LookMessage extends BaseComponent {
  private _assetPlug = -1;

  /** 1: items; 2: pieces; 3: income; 4: improvements. */
  get assetPlug(): number {
    return this._assetPlug;
  }

  set assetPlug(value: number) {
    this._assetPlug = value;
    this.AddPlug();
  }

  /** Called when the news to follow were chosen. */
  AddPlug(): void {}

  /** Called when the asset has changed. */
  updateAsset(): void {}
}
