import { type ClipPlayer, component, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    UIMathchTowerItem: UIMathchTowerItem;
  }
}

@component('UIMathchTowerItem')
export class UIMathchTowerItem extends EntityView {
  /** Places of the hero, a monster and an item. */
  leftNode!: SceneNode;
  rightNode!: SceneNode;
  middleNode!: SceneNode;
  bg!: Sprite;
  /** 1 for the top floor of the enemy's tower. */
  state!: StateView;
  /** 0 for a floor of the hero, 1 for one of the enemy, 2 for one that the hero has conquered. */
  owner!: StateView;
  /** The floor's collapse. */
  anim!: ClipPlayer;
}
