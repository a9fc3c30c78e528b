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
  /** The places of the hero, of a monster and of a thing. */
  leftNode!: SceneNode;
  rightNode!: SceneNode;
  middleNode!: SceneNode;
  bg!: Sprite;
  /** 1 on top of the other tower. */
  state!: StateView;
  /** Whose it is: 0 the hero's, 1 the enemy's, 2 the hero's since he has won it. */
  owner!: StateView;
  /** It breaks down. */
  anim!: ClipPlayer;
}
