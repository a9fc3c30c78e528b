import { Button, Component, component, Label } from '../../engine';

declare global {
  interface Components {
    DialogComp: DialogComp;
  }
}

/** What the prefab of the launch's message box binds. */
@component('DialogComp')
export class DialogComp extends Component {
  contentLb!: Label;
  titleLB!: Label;
  confirmBtn!: Button;
  cancelBtn!: Button;
  closeBtn!: Button;
  confirmBtnLb!: Label;
  concelBtnLb!: Label;

  onClickConfirm: (() => void) | null = null;
  onClickCancel: (() => void) | null = null;
  onClickClose: (() => void) | null = null;

  override onLoad(): void {
    this.confirmBtn.node.on('click', () => this.onClickConfirm?.());
    this.cancelBtn.node.on('click', () => this.onClickCancel?.());
    this.closeBtn.node.on('click', () => this.onClickClose?.());
  }

  setContent(text: string): void {
    this.contentLb.text = text;
  }

  setTitle(text: string): void {
    this.titleLB.text = text;
  }

  setConfirmDes(text: string): void {
    this.confirmBtnLb.text = text;
  }

  setCancelDes(text: string): void {
    this.concelBtnLb.text = text;
  }

  setBtnState(isDouble: boolean, showClose: boolean): void {
    this.confirmBtn.node.active = true;
    this.cancelBtn.node.active = isDouble;
    this.closeBtn.node.active = showClose;
  }
}
