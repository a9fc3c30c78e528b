import { type Button, component, type Label, type RichText, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ActRecruitUpUI: ActRecruitUpUI;
  }
}

@component('ActRecruitUpUI')
export class ActRecruitUpUI extends EntityView {
  btnGo!: Button;
  leftHeroSp!: Sprite;
  leftHeroLb!: Label;
  rightHeroSp!: Sprite;
  rightHeroLb!: Label;
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  /** Holds a button for each country. */
  countrySift!: SceneNode;
}
