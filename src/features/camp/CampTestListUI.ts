import { component, type Label, type List, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { PulldownBox } from '../../ui/controls/PulldownBox';

declare global {
  interface Components {
    CampTestListUI: CampTestListUI;
  }
}

@component('CampTestListUI')
export class CampTestListUI extends EntityView {
  list!: List;
  /** Number of running trials. */
  lbTest!: Label;
  spOutIcon1!: Sprite;
  spOutIcon2!: Sprite;
  lbOutBuff!: Label;
  spFilterIcon!: Sprite;
  pdbStone!: PulldownBox;
}
