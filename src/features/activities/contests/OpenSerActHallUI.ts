import { component, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    OpenSerActHallUI: OpenSerActHallUI;
  }
}

@component('OpenSerActHallUI')
export class OpenSerActHallUI extends EntityView {
  bg!: Sprite;
  /** Holds the chosen contest. */
  container!: SceneNode;
  tabList!: List;
}
