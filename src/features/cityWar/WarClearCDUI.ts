import { type Button, component, type Label, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarClearCDUI: WarClearCDUI;
  }
}

@component('WarClearCDUI')
export class WarClearCDUI extends EntityView {
  // The price is shown both in the text and on the button.
  costIcon!: Sprite;
  costIcon2!: Sprite;
  label_num!: Label;
  costLb!: Label;
  /** How many more times the player may buy this today. */
  timesLb!: Label;
  countDownLb!: Label;
  btnCancel!: Button;
  btnConfirm!: Button;
}
