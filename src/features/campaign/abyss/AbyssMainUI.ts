import {
  type Button,
  type ClipPlayer,
  component,
  type Label,
  type List,
  type SceneNode,
  type Sprite,
} from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    AbyssMainUI: AbyssMainUI;
  }
}

@component('AbyssMainUI', { single: true })
export class AbyssMainUI extends EntityView {
  /** The name of the chapter on the map. */
  title!: Label;

  // Tickets
  itemNum!: Label;
  itemIcon!: SpriteLoader;
  /** Time until the next ticket. */
  countdown!: Label;

  /** Has a page for each chapter, with the nodes "img_main_bg/zy_ball_01", "linesParent" and "levelsParent". */
  listMap!: List;
  dialogArrow!: Sprite;

  // The next pass in the selected difficulty
  progNDbg!: Sprite;
  progNDdesc!: Label;
  progNDlb!: Label;

  btnMLine!: Button;
  btnAbyss!: Button;
  btnProgress!: Button;
  btnJump!: Button;
  btnChapter!: Button;
  btnLeft!: Button;
  btnRight!: Button;

  achieveNode!: SceneNode;
  /** Has a child for each difficulty, with the states 0 locked, 1 unlocked, 2 selected. */
  diffParent!: SceneNode;
  headNode!: SceneNode;
  /** Plays when the player comes in. */
  warning!: ClipPlayer;
}
