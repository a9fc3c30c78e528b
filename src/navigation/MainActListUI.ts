import { type Button, component, type List, type SceneNode } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';

declare global {
  interface Components {
    MainActListUI: MainActListUI;
  }
}

@component('MainActListUI', { single: true })
export class MainActListUI extends EntityView {
  /** Folds both lists away, and back. */
  btnToggle!: Button;
  topParent!: SceneNode;
  rightList!: List;
}
