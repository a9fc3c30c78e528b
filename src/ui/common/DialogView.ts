import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { DialogOf } from '../../launcher/tips/DialogOf';
import type { StateView } from '../display/StateView';
import type { EmptyCloseComp } from '../systems/EmptyCloseComp';

declare global {
  interface Components {
    DialogView: DialogView;
  }
}

@component('DialogView')
export class DialogView extends DialogOf(EntityView) {
  confirmBtn!: SceneNode;
  cancelBtn!: SceneNode;
  /** 0: only the confirm button; 1: cancel and confirm. */
  stateView!: StateView;
  ecc!: EmptyCloseComp;
  closeBtn!: SceneNode;

  /** The prefab's buttons call this method and `clickCancecl`. */
  clickConfirm(): void {
    this.onClickConfirm?.();
  }

  clickCancecl(): void {
    this.onClickCancel?.();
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
