import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MazeGridItem: MazeGridItem;
  }
}

@component('MazeGridItem')
export class MazeGridItem extends EntityView {
  /** The tile: its `StateView` shows what is known of it. */
  self!: SceneNode;
  touch!: Button;
  gridBg!: Sprite;
  gridEvent!: Sprite;
  nameLb!: Label;
  bossPos!: SceneNode;
  /** Around a tile that can be tapped. */
  light!: SceneNode;
}
