import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import { AgreeDialogUI } from './AgreeDialogUI';

/** Asks at the first start whether the player accepts the agreements. */
export class AgreeDialogImpl extends ViewImpl<[answer: (accepted: boolean) => void]> {
  static readonly NAME = 'AgreeDialogImpl';
  readonly prefab = 'assets/resources/common/agreeDialog';

  override onInit(): void {
    const ui = this.node!.getComponent(AgreeDialogUI)!;
    ui.onAgree = () => this.answer(true);
    ui.onUnAgree = ui.onClose = () => this.answer(false);
  }

  private answer(accepted: boolean): void {
    this.param[0](accepted);
    MainSceneMgr.getInstance().removeNode(this);
  }
}
