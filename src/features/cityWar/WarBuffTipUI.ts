import { component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarBuffTipUI: WarBuffTipUI;
  }
}

/** The child "root" moves to the tapped icon. */
@component('WarBuffTipUI')
export class WarBuffTipUI extends EntityView {
  nameLabel!: Label;
  iconDesc!: Label;
  descLabel!: Label;
  imgIcon!: Sprite;
}
