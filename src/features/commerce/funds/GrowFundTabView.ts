import { component, type Label, type List, type Sprite } from '../../../engine';
import { CurrencySymbol } from '../../../framework/hub/ConfigDefine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { LabelEx } from '../../../ui/display/LabelEx';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    GrowFundTabView: GrowFundTabView;
  }
}

@component('GrowFundTabView')
export class GrowFundTabView extends EntityView {
  /** 1 once the fund is bought. */
  state!: StateView;
  allRewardSp!: Sprite;
  allRewardLb!: Label;
  nowRewardLb!: Label;
  list!: List;
  priceLb!: Label;
  descLb!: LabelEx;
  titleSp!: Sprite;

  /** Set by the entity. */
  clickBuy: () => void = () => {};

  onClickBuy(): void {
    this.clickBuy();
  }

  /** Shows what the fund gives in total, and what it would give at once. */
  updateRewardLb(all?: AssetInfo, vipExp?: number): void {
    if (all) void this.allRewardSp.url(this, all.iconUrl);
    else this.allRewardSp.frame = null;
    this.allRewardLb.text = all ? String(all.num) : '';
    this.nowRewardLb.text = vipExp ? String(vipExp) : '';
  }

  updateBuy(isBought: boolean): this {
    this.state.CurState = isBought ? 1 : 0;
    return this;
  }

  updatePrice(price: number): this {
    this.priceLb.text = `${CurrencySymbol}${price}`;
    return this;
  }

  updateDescLb(text: number): void {
    this.descLb.languageID = text;
  }

  updateTitleSp(path: string): void {
    void this.titleSp.url(this, path);
  }
}
