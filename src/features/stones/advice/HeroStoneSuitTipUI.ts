import { component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { AssetTipHeadComp } from '../../../items/AssetTipHeadComp';
import { StoneRanT } from '../../../items/builders';

declare global {
  interface Components {
    HeroStoneSuitTipUI: HeroStoneSuitTipUI;
  }
}

@component('HeroStoneSuitTipUI')
export class HeroStoneSuitTipUI extends BaseComponent {
  atc!: AssetTipHeadComp;
  lbDec!: Label;
  lbX2!: Label;
  lbX4!: Label;

  onRender(info: AssetInfo): void {
    const { suitId = 0 } = info;
    this.atc.onRender(info);
    this.lbDec.text = info.dec;
    this.lbX2.text = StoneRanT.getSuit2Dec(suitId);
    this.lbX4.text = StoneRanT.getSuit4Dec(suitId);
  }
}
