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

/** What stands in the place of the button. */
export enum LvUpState {
  LevelUp = 0,
  /** He has the highest level of his stars, and no more stars to win. */
  Top = 1,
  /** More stars would take him further. */
  NeedsStar = 2,
  /** He serves by a contract, for some time. */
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
  /** Another star can be paid. */
  canStarUp!: SceneNode;
  lvUpState!: StateView;
  lvTopRed!: RedNodeComp;
  qyTimeComp!: CountDownComp;
  upBtnSp!: Sprite;
  upBtn!: Button;
  /** Leads to the pills. */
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
