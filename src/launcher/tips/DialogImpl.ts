import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { DialogComp } from './DialogComp';
import { MainTextDic } from './MainTextDic';

export interface DialogParam {
  content: string;
  title?: string;
  isDoubleBtn?: boolean;
  isShowClose?: boolean;
  confirmBtnDes?: string;
  cancelBtnDes?: string;
  confirmBtnCb?: () => void;
  cancelBtnCb?: () => void;
}

/** A question, or a message to be read. While one is open, further ones are dropped. */
export class DialogImpl extends ViewImpl<DialogParam> {
  static readonly NAME = 'DialogImpl';
  readonly prefab = 'assets/resources/front/dialog';

  override onInit(): void {
    const { param } = this;
    const window = this.node!.getComponent(DialogComp)!;
    window.onClickConfirm = () => this.answer(param.confirmBtnCb);
    window.onClickCancel = () => this.answer(param.cancelBtnCb);
    window.onClickClose = () => this.answer();
    window.setTitle(param.title ?? MainTextDic.s22);
    window.setContent(param.content);
    window.setBtnState(param.isDoubleBtn ?? true, param.isShowClose ?? true);
    window.setConfirmDes(param.confirmBtnDes ?? MainTextDic.s9);
    window.setCancelDes(param.cancelBtnDes ?? MainTextDic.s23);
  }

  private answer(callback?: () => void): void {
    try {
      callback?.();
    } finally {
      MainSceneMgr.getInstance().removeNode(this);
    }
  }
}
