import { clock, isValid, WebView } from '../../engine';
import { MainTextDic } from '../tips/MainTextDic';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';
import type { Notice } from './notices';
import { UINotifitionMain } from './UINotifitionMain';

const SETTLED = 1000;

/** The notices of the operators, one per tab */
export class NotifitionMainEntity extends ViewImpl<readonly Notice[]> {
  static readonly NAME = 'NotifitionMainEntity';
  readonly prefab = 'assets/abdesigns/ui/login/notifitionMain';
  private ui!: UINotifitionMain;

  override onInit(): void {
    this.ui = this.node!.getComponent(UINotifitionMain)!;
    const { btnClose, wb, scrollNode, title, btn } = this.ui;
    btnClose.node.on('click', () => MainSceneMgr.getInstance().removeNode(this));
    wb.node.active = WebView.open !== null;
    scrollNode.active = !wb.node.active;
    title.text = MainTextDic.s7;
    for (const [i, tab] of btn.entries()) {
      const notice = this.param[i];
      tab.node.active = notice !== undefined;
      tab.updateText(notice?.title ?? '');
      tab.btn.node.on('click', () => this.select(i));
    }
    this.select(0);
  }

  private select(index: number): void {
    const { btn, wb, richTx, contentNode } = this.ui;
    for (const [i, tab] of btn.entries()) tab.select = i === index;
    const notice = this.param[index];
    if (notice === undefined) return;
    if (wb.node.active) {
      wb.url = notice.url ?? '';
      return;
    }
    richTx.text = notice.bbCode ?? '';
    clock.after(SETTLED, () => {
      if (isValid(contentNode)) contentNode.height = richTx.node.height;
    });
  }
}
