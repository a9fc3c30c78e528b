import { type Button, component, type Label, type SceneNode } from '../../engine';
import type { ASSET } from '../../base/ASSET';
import { convertCount } from '../../framework/common/shortNumbers';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, renderAsset } from '../../items/AssetHelper';
import { nameColour } from '../../items/nameColour';
import type { SliderEx } from '../../ui/controls/SliderEx';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { MulBuyParam } from './MulBuyParam';

declare global {
  interface Components {
    MulBuyBase: MulBuyBase;
  }
}

/** Chooses how many of an item to buy: the common part of both dialogs. */
@component('MulBuyBase')
export class MulBuyBase extends EntityView {
  assetDefaultComp!: AssetDefaultComp;
  nameLb!: Label;
  buyNumLb!: Label;
  sliderEx!: SliderEx;
  btnSub!: Button;
  btnAdd!: Button;
  btnBuy!: Button;
  /** Shows how many the player may still buy. */
  limitNode!: SceneNode;
  limitDes!: Label;
  limitCur!: Label;
  limitMax!: Label;
  desLab!: Label;

  count = 0;
  onChange: (count: number) => void = () => {};
  onBuy: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.btnSub.node.on('click', () => this.clickSub());
    this.btnAdd.node.on('click', () => this.clickAdd());
    this.btnBuy.node.on('click', () => this.clickBuy());
    this.sliderEx.sliderEvent = (value) => this.chooseCount(value);
  }

  clickSub(): void {
    this.sliderEx.value = Math.max(this.count - 1, 1);
  }

  clickAdd(): void {
    this.sliderEx.value = Math.min(this.count + 1, this.sliderEx.max);
  }

  clickBuy(): void {
    this.onBuy();
  }

  /** Sets the slider's range and its value. Its maximum is at least 1, even when nothing is left. */
  choose({ limit, buyNum, buyMax }: MulBuyParam, count: number): void {
    Object.assign(this.sliderEx, { min: 1, max: Math.max(1, limit ? limit - buyNum : buyMax), step: 1 });
    this.sliderEx.value = count;
    this.chooseCount(count);
  }

  private chooseCount(count: number): void {
    this.count = count;
    this.buyNumLb.text = `${count}`;
    this.onChange(count);
  }

  showItem({ asset, limit, buyNum, limitDes, desStr }: MulBuyParam): void {
    const info = genAssetInfo(...asset);
    renderAsset(this.assetDefaultComp, info);
    this.nameLb.text = info.name;
    this.nameLb.color = nameColour(info);
    this.limitNode.active = limit !== 0;
    this.limitDes.text = limitDes ?? TextLanguage.getText(Strings.s2400025);
    this.limitCur.text = `${limit - buyNum}`;
    this.limitMax.text = String(limit);
    this.desLab.node.active = Boolean(desStr);
    this.desLab.text = desStr ?? '';
  }

  protected showSum(icon: SpriteLoader, label: Label, money: ASSET, sum: number): void {
    void icon.url(this, genAssetInfo(money, sum).iconUrl);
    label.text = convertCount(sum);
  }
}
