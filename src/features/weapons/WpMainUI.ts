import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { HeroScore } from '../heroes/widgets/HeroScore';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { ArrowsComp } from '../../ui/controls/ArrowsComp';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../ui/controls/UIBtnTab';
import type { LabelEx } from '../../ui/display/LabelEx';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    WpMainUI: WpMainUI;
  }
}

@component('WpMainUI')
export class WpMainUI extends EntityView {
  /** Holds the tabs. */
  tabNodes!: SceneNode;
  lbTitle!: LabelEx;
  arrowsBts!: ArrowsComp;
  btnTab!: UIBtnTab;
  btnScale: UIBtnScaleType[] = [];
  /** Red dot on the tab of levels, switched by the screen itself. */
  rnLvup!: SceneNode;
  /** Red dot on the tab of grades. */
  rnUp!: RedNodeComp;
  /** Its state is the number of the tab whose help opens. */
  help!: StateView;
  /** Power of the hero who wears the weapon. */
  _heroScoreComp!: HeroScore;
}
