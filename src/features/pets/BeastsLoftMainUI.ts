import { type Button, type ClipPlayer, component, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { HeroScore } from '../heroes/widgets/HeroScore';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { UISkillComp } from '../../ui/composite/UISkillComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';
import type { BeastSlotComp } from './BeastSlotComp';

declare global {
  interface Components {
    BeastsLoftMainUI: BeastsLoftMainUI;
  }
}

@component('BeastsLoftMainUI')
export class BeastsLoftMainUI extends EntityView {
  petList!: List;
  petSkel!: SkeletonComponent;
  nameLb!: Label;
  shadowSp!: SceneNode;
  /** Says that the pet can be woken, or can reach its next level. */
  canUpTipSp!: SpriteLoader;
  btnActive!: Button;
  btnUp!: Button;
  activeRed!: RedNodeComp;
  upRed!: RedNodeComp;
  btnProp!: Button;
  btnAllProps!: Button;
  btnResolve!: Button;
  btnGet!: Button;
  /** Its state is the number of visible slots. */
  animalEqsParent!: StateView;
  slots: BeastSlotComp[] = [];
  powerComp!: HeroScore;
  powerSumLb!: Label;
  skillComp!: UISkillComp;
  btnSkill!: Button;
  skillNameLb!: Label;
  skillTypeLb!: Label;
  extraLy!: SceneNode;
  upAni!: ClipPlayer;
}
