import { type Button, Component, component } from '../../engine';
import { DialogOf } from './DialogOf';

declare global {
  interface Components {
    DialogComp: DialogComp;
  }
}

/** The nodes and components that the prefab of the launch's message box provides */
@component('DialogComp')
export class DialogComp extends DialogOf(Component) {
  confirmBtn!: Button;
  cancelBtn!: Button;
  closeBtn!: Button;
  onClickClose: (() => void) | null = null;

  override onLoad(): void {
    this.confirmBtn.node.on('click', () => this.onClickConfirm?.());
    this.cancelBtn.node.on('click', () => this.onClickCancel?.());
    this.closeBtn.node.on('click', () => this.onClickClose?.());
  }

  setBtnState(isDouble: boolean, showClose: boolean): void {
    this.confirmBtn.node.active = true;
    this.cancelBtn.node.active = isDouble;
    this.closeBtn.node.active = showClose;
  }
}
