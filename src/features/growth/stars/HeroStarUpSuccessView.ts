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
  /** The hero with the star before, and now. */
  curNode!: AssetDefaultComp;
  beforeNode!: AssetDefaultComp;
  propNode!: SceneNode;
  /** Holds the two below: what this star has opened. */
  unlockNode!: SceneNode;
  awakeNode!: SceneNode;
  weaponNode!: SceneNode;
  awakeBtn!: Button;
  weaponBtn!: Button;

  updateProp(count: number, draw: (row: SceneNode, index: number) => void): void {
    recoverUseNode(this.propNode, count, draw, copyFirst(this.propNode));
  }
}
