import { type Button, component, type Label, type SceneNode } from '../engine';
import { ASSET } from '../base/ASSET';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { EntityView } from '../framework/ecs/EntityView';
import type { BagInfo } from '../framework/hub/DefineType';
import type { SliderEx } from '../ui/controls/SliderEx';
import type { SpriteLoader } from '../ui/display/SpriteLoader';
import type { StateView } from '../ui/display/StateView';
import { AmountChoice } from './AmountChoice';
import { genAssetInfo } from './AssetHelper';
import type { AssetTipHeadComp } from './AssetTipHeadComp';

declare global {
  interface Components {
    AssetActionComp: AssetActionComp;
  }
}

@component('AssetActionComp')
export class AssetActionComp extends EntityView {
  addBtn!: Button;
  subBtn!: Button;
  sliderNode!: SceneNode;
  slider!: SliderEx;
  progressLabel!: Label;
  assetDefault!: AssetTipHeadComp;
  cancleBtn!: Button;
  confrimBtn!: Button;
  priceLabel!: Label;
  priceIcon!: SpriteLoader;
  priceNumLabel!: Label;
  /** State 0: the player sells; 1: he uses the item. */
  stateView!: StateView;
  closeListener?: () => void;
  confirmListener?: (amount: number) => void;

  private choice!: AmountChoice;
  /** What one item yields. */
  private gain = 0;

  override onLoad(): void {
    super.onLoad();
    const { slider, addBtn: add, subBtn: sub, progressLabel: label } = this;
    this.choice = new AmountChoice({ slider, add, sub, label }, (amount) => this.showGain(amount));
    this.cancleBtn.node.on('click', () => this.closeListener?.());
    this.confrimBtn.node.on('click', () => this.confirmListener?.(this.choice.amount));
  }

  setResInfo({ resInfo, costRate = 1, useAndGetReward, saleAndGetReward }: BagInfo): void {
    this.assetDefault.onRender(resInfo);
    const isUse = Boolean(useAndGetReward?.length);
    const isSale = !useAndGetReward && Boolean(saleAndGetReward?.length);
    this.stateView.CurState = isSale ? 0 : 1;
    const reward = isUse ? useAndGetReward! : isSale ? saleAndGetReward! : undefined;
    for (const { node } of [this.priceLabel, this.priceIcon, this.priceNumLabel])
      node.active = Boolean(reward);
    if (reward) {
      const gain = genAssetInfo(...reward);
      this.gain = gain.num;
      this.priceLabel.text = TextLanguage.getText(isUse ? Strings.s70012 : Strings.s70014);
      void this.priceIcon.url(this, gain.iconUrl);
    }
    const max = Math.floor(resInfo.num / costRate);
    this.choice.start(max, resInfo.proId === ASSET.hpic ? max : 1);
  }

  private showGain(amount: number): void {
    this.priceNumLabel.text = String(this.gain * amount);
  }
}
