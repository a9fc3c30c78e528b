import { component, type Label, type Toggle } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { copyRecord } from '../../items/builders/RecordBase';

declare global {
  interface Components {
    CampOutUI: CampOutUI;
  }
}

/** A checkbox that buys a higher output of a trial. */
@component('CampOutUI')
export class CampOutUI extends BaseComponent {
  lbOut!: Label;
  adCost!: AssetDefaultComp;
  cbBuff!: Toggle;
  numCode!: Label;
  /** Called when the player switches the checkbox. */
  onSwitch: (on: boolean) => void = () => {};

  override onLoad(): void {
    this.cbBuff.node.on('toggle', () => this.onSwitch(this.cbBuff.checked), this);
  }

  render(words: string, price: AssetInfo): void {
    this.lbOut.text = words;
    renderAsset(this.adCost, Object.assign(copyRecord(price), { num: 0 }));
    this.numCode.text = `x${price.num}`;
  }

  /** Sets the checkbox without calling `onSwitch`. */
  setChecked(on: boolean): void {
    this.cbBuff.setSilently(on);
  }
}
