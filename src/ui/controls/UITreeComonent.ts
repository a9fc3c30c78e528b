import { type Button, component, type Label, type List, type SceneNode, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UITreeComonent: UITreeComonent;
  }
}

/** Holds nodes and components of a prefab; the screen gets them by their index. */
@component('UITreeComonent')
export class UITreeComonent extends BaseComponent {
  btnArray: Button[] = [];
  ListArray: List[] = [];
  SpArray: Sprite[] = [];
  LabelArray: Label[] = [];
  nodeArray: SceneNode[] = [];
}
