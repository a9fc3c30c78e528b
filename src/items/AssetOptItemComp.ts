import { type Button, component, type Label, type Toggle } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from './AssetDefaultComp';
import { onClickTipAsset, renderAsset } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';

declare global {
  interface Components {
    AssetOptItemComp: AssetOptItemComp;
  }
}

/** One of the rewards of a box from which the player can choose. */
export interface BoxOpts {
  /** The reward's position in the box, from 1. */
  index: number;
  isCheck: boolean;
  resInfo: AssetInfo;
}

@component('AssetOptItemComp')
export class AssetOptItemComp extends BaseComponent {
  assetDefault!: AssetDefaultComp;
  lbName!: Label;
  togle!: Toggle;
  btNode!: Button;
  checkListener?: (index: number) => void;
  private index = 0;

  override onLoad(): void {
    const check = () => this.checkListener?.(this.index);
    this.btNode.node.on('click', check);
    this.togle.node.on('click', check);
  }

  getIdx(): number {
    return this.index;
  }

  updateItem({ index, isCheck, resInfo }: BoxOpts): void {
    this.index = index;
    renderAsset(this.assetDefault, resInfo);
    onClickTipAsset(this.assetDefault, resInfo);
    this.lbName.text = resInfo.name;
    this.togle.checked = isCheck;
  }

  check(): void {
    this.togle.checked = true;
  }

  uncheck(): void {
    this.togle.checked = false;
  }
}
