import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MazeGridItem: MazeGridItem;
  }
}

@component('MazeGridItem')
export class MazeGridItem extends EntityView {
  /** The tile itself; its `StateView` shows what the player knows of it. */
  self!: SceneNode;
  touch!: Button;
  gridBg!: Sprite;
  gridEvent!: Sprite;
  nameLb!: Label;
  bossPos!: SceneNode;
  /** A glow around tiles that can be tapped. */
  light!: SceneNode;
}
