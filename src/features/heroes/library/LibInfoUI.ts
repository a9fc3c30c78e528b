import { type Button, component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroPropItem } from '../widgets/HeroPropItem';
import type { HeroScore } from '../widgets/HeroScore';
import type { SkillClickListComp } from '../widgets/SkillClickListComp';

declare global {
  interface Components {
    LibInfoUI: LibInfoUI;
  }
}

@component('LibInfoUI')
export class LibInfoUI extends EntityView {
  bgSp!: Sprite;
  skeletonNode!: SceneNode;
  /** Carries a `HeroItemTopInfo`. */
  topInfoNode!: SceneNode;
  btnPre!: Button;
  btnNext!: Button;
  /** Opens the list of all properties. */
  btnChzl!: Button;
  curLvLb!: Label;
  attackComp!: HeroPropItem;
  defComp!: HeroPropItem;
  bloodComp!: HeroPropItem;
  /** The hero's speciality. */
  cyComp!: HeroPropItem;
  skillClickList!: SkillClickListComp;
  score!: HeroScore;
  state!: SceneNode;
  /** Says that the level and what follows from it are the library's. */
  grown!: SceneNode;
  getBtn!: SceneNode;
  atkSp!: Sprite;
  hxSp!: Sprite;
  suitName1!: Label;
  suitName2!: Label;
  stoneIcon1!: Sprite;
  stoneIcon2!: Sprite;

  /** Called by the button in the prefab; the entity fills it in. */
  onBtnGet(): void {}
}
