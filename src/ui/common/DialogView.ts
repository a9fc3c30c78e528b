import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../display/StateView';
import type { EmptyCloseComp } from '../systems/EmptyCloseComp';

declare global {
  interface Components {
    DialogView: DialogView;
  }
}

@component('DialogView')
export class DialogView extends EntityView {
  contentLb!: Label;
  titleLB!: Label;
  confirmBtn!: SceneNode;
  confirmBtnLb!: Label;
  cancelBtn!: SceneNode;
  concelBtnLb!: Label;
  /** 0: confirm alone, 1: cancel and confirm. */
  stateView!: StateView;
  ecc!: EmptyCloseComp;
  closeBtn!: SceneNode;

  onClickConfirm: (() => void) | null = null;
  onClickCancel: (() => void) | null = null;

  /** Called by the button in the prefab, as the next one. */
  clickConfirm(): void {
    this.onClickConfirm?.();
  }

  clickCancecl(): void {
    this.onClickCancel?.();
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

  setBtnState(isDouble: boolean): void {
    this.stateView.CurState = isDouble ? 1 : 0;
  }

  setIsEmptyClose(on: boolean): void {
    this.ecc.enabled = on;
  }

  setCloseShow(on: boolean): void {
    this.closeBtn.active = on;
  }
}
