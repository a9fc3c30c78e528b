import { component, type Label, type List, type ProgressBar } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { EquipCastBookIcon } from './EquipCastBookIcon';

declare global {
  interface Components {
    EquipCastSpeedView: EquipCastSpeedView;
  }
}

@component('EquipCastSpeedView')
export class EquipCastSpeedView extends EntityView {
  icon!: EquipCastBookIcon;
  curLvLb!: Label;
  nextLvLb!: Label;
  progBar!: ProgressBar;
  timeLb!: Label;
  /** Rows of `CastSpeedRow`. */
  list!: List;

  setLv(now: number, next: number): void {
    this.curLvLb.text = `Lv.${now}`;
    this.nextLvLb.text = `Lv.${next}`;
  }
}
