import { type Button, component, type Label, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    VipServiceUI: VipServiceUI;
  }
}

@component('VipServiceUI')
export class VipServiceUI extends EntityView {
  btnCopyLink!: Button;
  lbLink!: Label;
  lbTime!: Label;
  /** The picture of a code that leads to the contact. */
  spScan!: Sprite;
}
