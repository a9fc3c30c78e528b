import { component, type Label, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { PillProg } from './PillProg';

declare global {
  interface Components {
    PillsLvTopSucView: PillsLvTopSucView;
  }
}

@component('PillsLvTopSucView')
export class PillsLvTopSucView extends EntityView {
  grSp!: Sprite;
  progs: PillProg[] = [];
  /** Gain from pills and the cap, as "gain/cap". */
  curLbs: Label[] = [];
  /** The caps of the last grade and of the new one. */
  preMaxLbs: Label[] = [];
  curMaxLbs: Label[] = [];
}
