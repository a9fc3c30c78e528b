import { type Button, component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarClearCDUI: WarClearCDUI;
  }
}

@component('WarClearCDUI')
export class WarClearCDUI extends EntityView {
  // The price stands in the text and on the button.
  costIcon!: Sprite;
  costIcon2!: Sprite;
  label_num!: Label;
  costLb!: Label;
  /** How often the player may still buy it today. */
  timesLb!: Label;
  countDownLb!: Label;
  btnCancel!: Button;
  btnConfirm!: Button;
}
