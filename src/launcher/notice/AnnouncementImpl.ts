import { Label } from '../../engine';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';

/** The rules for minors, with a line for this player. */
export class AnnouncementImpl extends ViewImpl<{ dec: string }> {
  static readonly NAME = 'AnnouncementImpl';
  readonly prefab = 'assets/abdesigns/ui/announcement/announcement';

  override onInit(): void {
    const ui = this.node!.find('UI')!;
    ui.find('lb_title')!.getComponent(Label)!.text = this.param.dec;
    for (const button of ['bt_click', 'dialogBg/btnClose'])
      ui.find(button)!.on('click', () => MainSceneMgr.getInstance().removeNode(this));
  }
}
