import { component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    UIMathchTowerMain: UIMathchTowerMain;
  }
}

@component('UIMathchTowerMain')
export class UIMathchTowerMain extends EntityView {
  leftNode!: SceneNode;
  rightNode!: SceneNode;
  /** The hero while the player drags him. */
  animNode!: SceneNode;
  hintNode!: SceneNode;
  level!: Label;
}
