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
  /** Parent of the open contest. */
  container!: SceneNode;
  tabList!: List;
}
