import { type Button, type ClipPlayer, component, type Label, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { HeroScore } from '../heroes/widgets/HeroScore';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    BeastEquipInfoUI: BeastEquipInfoUI;
  }
}

@component('BeastEquipInfoUI')
export class BeastEquipInfoUI extends EntityView {
  tabLevel!: Button;
  tabStar!: Button;
  /** 1 for the selected tab. */
  btnLvSv!: StateView;
  btnStarSv!: StateView;
  tabNode!: SceneNode;
  equipList!: List;
  nameLb!: Label;
  powerComp!: HeroScore;
  itemSp!: SpriteLoader;
  title!: LabelEx;
  upAni!: ClipPlayer;
}
