import { type Button, component, type Label, type Layout, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { StateView } from '../../ui/display/StateView';
import type { HeroPropItem } from './widgets/HeroPropItem';
import type { SkillClickListComp } from './widgets/SkillClickListComp';

declare global {
  interface Components {
    HeroInfoHeroTabUI: HeroInfoHeroTabUI;
  }
}

/** What is shown at the bottom of the tab. */
export enum LvUpState {
  LevelUp = 0,
  /** The hero has the highest level, and can't get any more stars. */
  Top = 1,
  /** The hero needs more stars for the next level. */
  NeedsStar = 2,
  /** The hero is under contract for a limited time. */
  Contract = 3,
}

@component('HeroInfoHeroTabUI')
export class HeroInfoHeroTabUI extends EntityView {
  curLvLb!: Label;
  atkProp!: HeroPropItem;
  defProp!: HeroPropItem;
  hpProp!: HeroPropItem;
  costLayout!: Layout;
  upBtnLb!: Label;
  skillClickList!: SkillClickListComp;
  /** Says that the player can afford another star. */
  canStarUp!: SceneNode;
  lvUpState!: StateView;
  lvTopRed!: RedNodeComp;
  qyTimeComp!: CountDownComp;
  upBtnSp!: Sprite;
  upBtn!: Button;
  /** Opens the pills. */
  lbBtn!: Button;
  pillsRed1!: RedNodeComp;
  pillsRed2!: RedNodeComp;

  onClickUpLv?: () => void;
  costNodeRenderer?: (node: SceneNode, index: number) => void;

  // Called by the buttons in the prefab; the entity fills in the last two.

  clickUpLv(): void {
    this.onClickUpLv?.();
  }

  clickPropInfo(): void {}
  clickGotoStar(): void {}
}
