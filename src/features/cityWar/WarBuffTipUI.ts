import { component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarBuffTipUI: WarBuffTipUI;
  }
}

/** Its child "root" moves to where the tap was. */
@component('WarBuffTipUI')
export class WarBuffTipUI extends EntityView {
  nameLabel!: Label;
  iconDesc!: Label;
  descLabel!: Label;
  imgIcon!: Sprite;
}
