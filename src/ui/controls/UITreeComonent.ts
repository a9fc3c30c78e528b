import { type Button, component, type Label, type List, type SceneNode, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UITreeComonent: UITreeComonent;
  }
}

/** Holds parts of a prefab for a screen that takes them by their places. */
@component('UITreeComonent')
export class UITreeComonent extends BaseComponent {
  btnArray: Button[] = [];
  ListArray: List[] = [];
  SpArray: Sprite[] = [];
  LabelArray: Label[] = [];
  nodeArray: SceneNode[] = [];
}
