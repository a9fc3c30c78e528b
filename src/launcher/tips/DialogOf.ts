import type { Component, Label } from '../../engine';

type Base = new (...args: any[]) => Component;

/** What the views of all dialogs have, whatever their base: texts, and who hears the buttons. */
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
