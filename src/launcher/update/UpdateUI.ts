import { type Button, Component, component, type Label, type ProgressBar, type Sprite } from '../../engine';

declare global {
  interface Components {
    UpdateUI: UpdateUI;
  }
}

/** The nodes and components that the prefab of the start's progress provides */
@component('UpdateUI')
export class UpdateUI extends Component {
  tipLb!: Label;
  /** A tip about the game */
  gameTipLb!: Label;
  bar!: ProgressBar;
  percentLb!: Label;
  bgSp!: Sprite;
  btnClear!: Button;
  clearLb!: Label;
  clearTipLb!: Label;
  healthLb!: Label;
  versignLb!: Label;
}
