import {
  type Button,
  type ClipPlayer,
  component,
  type Label,
  type SceneNode,
  type Sprite,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { ProgressEx } from '../../ui/controls/ProgressEx';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    MLineMainUI: MLineMainUI;
  }
}

@component('MLineMainUI', { single: true })
export class MLineMainUI extends EntityView {
  titleLb!: Label;
  /** Opens the stories of the chapters. */
  btnChapter!: Button;

  /** The map: its picture, the dots of its road, its passes. */
  ballSprite!: Sprite;
  linesParent!: SceneNode;
  pointsParent!: SceneNode;

  /** From one chapter to the next: its child "source" is the map, "Node" holds the old and the new picture. */
  nextAnim!: ClipPlayer;
  ballSprite1!: Sprite;
  ballSprite2!: Sprite;
  /** Says which chapter has ended. */
  clearedLb!: Label;
  /** Plays when the player comes from the abyss. */
  warning!: ClipPlayer;
  bg_mask!: SceneNode;

  // Idle time
  hangupBox!: Button;
  hangupBar!: ProgressEx;
  handupTLb!: Label;
  expSpeedBtn!: Button;

  // The next target
  rewardGrp!: SceneNode;
  /** Plays when it appears for the first time. */
  targetAnim!: ClipPlayer;
  /** In the colour of the reward. */
  rewardGround!: SpriteLoader;
  rewardIcon!: SpriteLoader;
  starsParent!: SceneNode;
  rewardBar!: ProgressEx;
  descLb!: Label;

  eggBox!: Button;
  eggCountLb!: Label;
  spEgg!: Sprite;

  // What the passes ahead open
  sysOpenGrp!: Button;
  sysOpenTipLb!: Label;

  btnMLine!: SceneNode;
  btnAbyss!: Button;

  /** Icons fly on it. */
  resAniNode!: SceneNode;
  node_flyEnd!: SceneNode;

  achieveNode!: SceneNode;
  headNode!: SceneNode;

  v_node_first!: Button;
  v_node_eff_first!: SceneNode;
}
