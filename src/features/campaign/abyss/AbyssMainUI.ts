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
  /** The chapter on the map. */
  title!: Label;

  // Tickets
  itemNum!: Label;
  itemIcon!: SpriteLoader;
  /** Until the next one comes back. */
  countdown!: Label;

  /** A page for each chapter: "img_main_bg/zy_ball_01", "linesParent" and "levelsParent". */
  listMap!: List;
  dialogArrow!: Sprite;

  // The next pass of the difficulty that is shown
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
  /** Its children are the difficulties: 0 closed, 1 open, 2 shown. */
  diffParent!: SceneNode;
  headNode!: SceneNode;
  /** Plays when the player comes in. */
  warning!: ClipPlayer;
}
