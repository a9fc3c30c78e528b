import { component, type SceneNode } from '../../../engine';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { CostItemComp } from '../../../items/CostItemComp';
import type { StateView } from '../../../ui/display/StateView';
import { addItemTo } from './addItemTo';
import { OneHeroTabUI } from './OneHeroTabUI';

declare global {
  interface Components {
    HeroResetTabUI: HeroResetTabUI;
  }
}

@component('HeroResetTabUI')
export class HeroResetTabUI extends OneHeroTabUI {
  /** Place of the chosen hero; a tap on it clears the choice. */
  targetNode!: SceneNode;
  /** 1 with a chosen hero, else 0. */
  upStateView!: StateView;
  costItem!: CostItemComp;
  clickReset: () => void = () => {};
  private item?: SceneNode;

  override onLoad(): void {
    this.targetNode.on('click', () => this.targetSelecter());
  }

  updateTarget(info: AssetInfo | null): this {
    if (info && !this.item) {
      this.item = addItemTo(this.targetNode);
    }
    if (this.item) this.item.active = info !== null;
    if (info) renderAsset(this.item, info);
    return this;
  }

  updateUpState(state: number): this {
    this.upStateView.CurState = state;
    return this;
  }
}
