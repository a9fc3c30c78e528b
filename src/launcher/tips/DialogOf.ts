import type { Component, Label } from '../../engine';

type Base = new (...args: any[]) => Component;

/** Adds what the views of all dialogs share to a base class: the texts, and the handlers of the buttons. */
export function DialogOf<B extends Base>(base: B) {
  return class extends base {
    contentLb!: Label;
    titleLB!: Label;
    confirmBtnLb!: Label;
    concelBtnLb!: Label;

    onClickConfirm: (() => void) | null = null;
    onClickCancel: (() => void) | null = null;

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
  };
}
