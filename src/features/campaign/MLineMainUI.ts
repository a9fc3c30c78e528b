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

  /** The map: its background, the dots of the road, and the passes. */
  ballSprite!: Sprite;
  linesParent!: SceneNode;
  pointsParent!: SceneNode;

  /** The animation between two chapters: "source" is the map, "Node" has both backgrounds. */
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

  // The next target reward
  rewardGrp!: SceneNode;
  /** Played when the target appears for the first time. */
  targetAnim!: ClipPlayer;
  /** The background in the colour of the reward's quality. */
  rewardGround!: SpriteLoader;
  rewardIcon!: SpriteLoader;
  starsParent!: SceneNode;
  rewardBar!: ProgressEx;
  descLb!: Label;

  eggBox!: Button;
  eggCountLb!: Label;
  spEgg!: Sprite;

  // The next system that a pass will open
  sysOpenGrp!: Button;
  sysOpenTipLb!: Label;

  btnMLine!: SceneNode;
  btnAbyss!: Button;

  /** Parent of the flying icons. */
  resAniNode!: SceneNode;
  node_flyEnd!: SceneNode;

  achieveNode!: SceneNode;
  headNode!: SceneNode;

  v_node_first!: Button;
  v_node_eff_first!: SceneNode;
}
