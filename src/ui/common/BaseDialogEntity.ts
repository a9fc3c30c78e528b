import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import type { Dialog } from '../../framework/hub/DefineType';
import type { DialogView } from './DialogView';
import { DrawnEntity } from './DrawnEntity';

/** How a dialog was closed; `onCloseCb` gets this value. */
export enum Closed {
  byConfirm = 0,
  byCancel = 1,
  otherwise = 2,
}

/** The base of all dialogs: shows a question and calls back with the player's answer. */
export abstract class BaseDialogEntity<
  V extends DialogView,
  P extends Omit<Dialog, 'confirmBtnCb'>,
> extends DrawnEntity<V, P> {
  private closed = Closed.otherwise;

  /** A new question replaces the one on show; the old one's `onCloseCb` is called. */
  override takeParam(param: P): void {
    const old = this.param as P | undefined;
    const closed = this.closed;
    this.closed = Closed.otherwise;
    super.takeParam(param);
    old?.onCloseCb?.(closed);
  }

  override onInit(): void {
    this.view.onClickConfirm = () => this.answer(Closed.byConfirm, () => this.confirm(this.param));
    this.view.onClickCancel = () => this.answer(Closed.byCancel, () => this.param.cancelBtnCb?.());
  }

  override onDestroy(): void {
    this.param.onCloseCb?.(this.closed);
  }

  protected override draw(param: P): void {
    const { view } = this;
    view.setBtnState(param.isDoubleBtn ?? false);
    view.setTitle(param.title ?? TextLanguage.getText(Strings.s2200031));
    view.setContent(param.content ?? '');
    view.setConfirmDes(param.confirmBtnDes ?? TextLanguage.getText(Strings.s70010));
    view.setCancelDes(param.cancelBtnDes ?? TextLanguage.getText(Strings.s70011));
    view.setIsEmptyClose(param.canEmptyClose ?? true);
  }

  protected abstract confirm(param: P): void;

  /**
   * Closes the dialog even when the callback throws, unless the callback asks the next question in this same dialog.
   */
  private answer(closed: Closed, callback: () => void): void {
    // Two fingers may lie on both answers.
    if (this.destroyed) return;
    this.closed = closed;
    try {
      callback();
    } finally {
      // After the callback has asked the next question, `closed` is `otherwise` again and the dialog stays.
      if (this.closed === closed && !this.destroyed) this.dispose();
    }
  }
}
