import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import type { Dialog } from '../../framework/hub/DefineType';
import type { DialogView } from './DialogView';
import { DrawnEntity } from './DrawnEntity';

/** How a dialog was closed, as `onCloseCb` hears it. */
export enum Closed {
  byConfirm = 0,
  byCancel = 1,
  otherwise = 2,
}

/** What all dialogs share: a question, its buttons, and who hears the answer. */
export abstract class BaseDialogEntity<
  V extends DialogView,
  P extends Omit<Dialog, 'confirmBtnCb'>,
> extends DrawnEntity<V, P> {
  private closed = Closed.otherwise;

  protected get isAsking(): boolean {
    return !this.destroyed && this.closed === Closed.otherwise;
  }

  /** Another question takes the place of one that stands: the old one ends here. */
  override takeParam(param: P): void {
    const old = this.param as P | undefined;
    const closed = this.closed;
    this.closed = Closed.otherwise;
    super.takeParam(param);
    old?.onCloseCb?.(closed);
  }

  /** Somebody may wait for the answer. */
  override onGivenUp(): void {
    this.param.onCloseCb?.(Closed.otherwise);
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

  /** Closes whatever the callback does, unless it asks the next question in this same dialog. */
  private answer(closed: Closed, callback: () => void): void {
    // A second tap while it closes.
    if (this.destroyed) return;
    this.closed = closed;
    try {
      callback();
    } finally {
      // The next question has no answer yet.
      if (this.closed === closed && !this.destroyed) this.dispose();
    }
  }
}
