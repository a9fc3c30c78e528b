import { type Button, component, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    HeroStarUpSuccessView: HeroStarUpSuccessView;
  }
}

@component('HeroStarUpSuccessView')
export class HeroStarUpSuccessView extends EntityView {
  /** The hero with the last star, and with the new one. */
  curNode!: AssetDefaultComp;
  beforeNode!: AssetDefaultComp;
  propNode!: SceneNode;
  /** Parent of `awakeNode` and `weaponNode`, which show what this star opens. */
  unlockNode!: SceneNode;
  awakeNode!: SceneNode;
  weaponNode!: SceneNode;
  awakeBtn!: Button;
  weaponBtn!: Button;

  updateProp(count: number, draw: (row: SceneNode, index: number) => void): void {
    recoverUseNode(this.propNode, count, draw, copyFirst(this.propNode));
  }
}
