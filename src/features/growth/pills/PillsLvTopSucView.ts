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
  /** What he has gained, and the cap. */
  curLbs: Label[] = [];
  /** The caps before and now. */
  preMaxLbs: Label[] = [];
  curMaxLbs: Label[] = [];
}
