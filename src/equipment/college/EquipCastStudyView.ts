import { component, type Label, type ProgressBar, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { CastPropRow } from './CastPropRow';
import type { EquipCastBookIcon } from './EquipCastBookIcon';

declare global {
  interface Components {
    EquipCastStudyView: EquipCastStudyView;
  }
}

@component('EquipCastStudyView')
export class EquipCastStudyView extends EntityView {
  /** 0 can begin, 1 studied, 2 at the highest level, 3 waiting. */
  state!: StateView;
  bookIcon!: EquipCastBookIcon;
  bookBar!: ProgressBar;
  bookProgLb!: Label;
  lvProp!: CastPropRow;
  /** What each level adds: the first child is the pattern of all, as in the next three. */
  lvPropLayout!: SceneNode;
  /** What the highest level brings besides. */
  maxLvPropLayout!: SceneNode;
  /** A `CastNeedRow` each. */
  conditionLayout!: SceneNode;
  costLayout!: SceneNode;
  timeLb!: Label;
  vipLb!: Label;

  // The entity fills them in.
  onClickStart(): void {}
  onClickCancel(): void {}
  onClickSpeed(): void {}
  onClickCancelWait(): void {}
}
