import { type Button, component, type Label, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    MissionMainUI: MissionMainUI;
  }
}

@component('MissionMainUI', { single: true })
export class MissionMainUI extends EntityView {
  labelTime!: CountDownComp;
  labelTimeDec!: Label;
  labelNumDec!: Label;
  labelNum!: Label;
  bg!: Sprite;

  // Buttons that add a mission of the lower kind, add one of the higher kind, and replace all open ones
  uBtn1!: Button;
  uBtn2!: Button;
  uBtn3!: Button;
  uBtn1Label1!: Label;
  uBtn2Label1!: Label;
  uBtn3Label1!: Label;
  uBtn1Label2!: Label;
  uBtn2Label2!: Label;
  uBtn3Label2!: Label;
  uBtn1Label3!: Label;
  uBtn2Label3!: Label;
  uBtn1Sprite!: SpriteLoader;
  uBtn2Sprite!: SpriteLoader;
  uBtn3Sprite!: SpriteLoader;

  scrollView!: List;
  /** Parent of the rows, which slide in with it. */
  rows!: SceneNode;
}
