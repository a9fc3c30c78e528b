import { Label } from '../../engine';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';

interface AlertParam {
  /** Empty: the prefab's own text. */
  dec?: string;
  /** It can only be confirmed. */
  force?: boolean;
  confrim?: () => void;
  /** However the player got rid of it. */
  closed?: () => void;
}

/** A message that the player has to read. */
export class AnnounceAlertImpl extends ViewImpl<AlertParam> {
  static readonly NAME = 'AnnounceAlertImpl';
  readonly prefab = 'assets/abdesigns/ui/announcement/announceAlert';

  override onInit(): void {
    const ui = this.node!.find('UI')!;
    const { dec, force, confrim } = this.param;
    const close = () => MainSceneMgr.getInstance().removeNode(this);
    if (dec) ui.find('lb_dec')!.getComponent(Label)!.text = dec;
    ui.find('bt_click')!.on('click', () => {
      confrim?.();
      close();
    });
    const closer = ui.find('dialog/btnClose')!;
    closer.active = !force;
    closer.on('click', close);
  }

  override onDestory(): void {
    super.onDestory();
    this.param.closed?.();
  }
}
