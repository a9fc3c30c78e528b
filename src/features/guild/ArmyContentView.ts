import {
  type Button,
  component,
  type EditBox,
  type Label,
  type List,
  type ProgressBar,
  type SceneNode,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ArmyContentView: ArmyContentView;
  }
}

@component('ArmyContentView')
export class ArmyContentView extends EntityView {
  /** 0 for officers, who answer applicants; 1 for other members. */
  state!: StateView;
  nameLb!: Label;
  flagSp!: SpriteLoader;
  leaderLb!: Label;
  cntLb!: Label;
  lvLb!: Label;
  expProg!: ProgressBar;
  expLb!: Label;
  briefEb!: EditBox;
  list!: List;
  /** In this order: settings, log, applicants, boss, donations, ranking. */
  entries!: Button[];
  btnShop!: Button;
  /** Opens the territory war; shows the time until it begins or ends. */
  v_tao_node!: SceneNode;
  warLock!: SceneNode;
  v_tao_cd!: CountDownComp;
  /** What the countdown leads to. */
  v_tao_what!: Label;
}
