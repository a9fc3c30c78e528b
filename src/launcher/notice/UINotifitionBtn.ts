import { Button, Component, component, type Label, type Sprite } from '../../engine';

declare global {
  interface Components {
    'login/UINotifitionBtn': UINotifitionBtn;
  }
}

/** A tab of the notice board. */
@component('login/UINotifitionBtn')
export class UINotifitionBtn extends Component {
  defSp!: Sprite;
  selectSp!: Sprite;
  defTx!: Label;
  selectTx!: Label;
  btn!: Button;

  updateText(text: string): void {
    this.defTx.text = this.selectTx.text = text;
  }

  set select(on: boolean) {
    this.selectSp.node.active = this.selectTx.node.active = on;
    this.defSp.node.active = this.defTx.node.active = !on;
  }
}
