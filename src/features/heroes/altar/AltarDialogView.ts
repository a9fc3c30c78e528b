import { type Button, component, type Label, type Toggle } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    AltarDialogView: AltarDialogView;
  }
}

@component('AltarDialogView')
export class AltarDialogView extends EntityView {
  titleLb!: Label;
  wordsLb!: Label;
  noteLb!: Label;
  /** The text beside the check box. */
  toggleLb!: Label;
  toggle!: Toggle;
  /** The hero with the altar's level, and with his own. */
  before!: AssetDefaultComp;
  after!: AssetDefaultComp;
  btn1!: Button;
  btn2!: Button;
}
