import { type Button, component, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';

declare global {
  interface Components {
    HeroStarUpMulItem: HeroStarUpMulItem;
  }
}

/** The row of one hero when several gain a star together. */
@component('HeroStarUpMulItem')
export class HeroStarUpMulItem extends BaseComponent {
  /** Items for the hero now and with the next star. */
  curNode!: SceneNode;
  nextNode!: SceneNode;
  costLayout!: SceneNode;
  hookNode!: SceneNode;
  selectBtn!: Button;

  costRenderer?: (item: SceneNode, index: number) => void;

  setHeroNode(item: SceneNode, info: AssetInfo): void {
    renderAsset(item, info);
  }

  updateCost(count: number): void {
    recoverUseNode(this.costLayout, count, this.costRenderer, copyFirst(this.costLayout));
  }
}
