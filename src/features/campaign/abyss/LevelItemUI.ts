import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    LevelItemUI: LevelItemUI;
  }
}

@component('LevelItemUI', { single: true })
export class LevelItemUI extends EntityView {
  dizuoSp!: Sprite;
  finishSp!: Sprite;
  titleParent!: SceneNode;
  titleLb!: Label;
  progLayout!: SceneNode;
  /** The highlight around a pass that can be fought. */
  fightNode!: SceneNode;
  /** Replaces the picture of a pass that can be fought, unless that is a boss. */
  starNode!: SceneNode;
}
