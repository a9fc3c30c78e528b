import { type Button, component, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    HeroStarUpInfoView: HeroStarUpInfoView;
  }
}

@component('HeroStarUpInfoView')
export class HeroStarUpInfoView extends EntityView {
  /** The hero now, and with the next star. */
  curNode!: AssetDefaultComp;
  beforeNode!: AssetDefaultComp;
  propNode!: SceneNode;
  costLayout!: SceneNode;
  confirmBtn!: Button;

  updateProp(count: number, draw: (row: SceneNode, index: number) => void): void {
    recoverUseNode(this.propNode, count, draw, copyFirst(this.propNode));
  }

  updateCost(count: number, draw: (item: SceneNode, index: number) => void): void {
    recoverUseNode(this.costLayout, count, draw, copyFirst(this.costLayout));
  }
}
