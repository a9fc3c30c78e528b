import { Label } from '../../engine';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { ViewImpl } from '../view/ViewImpl';

interface AlertParam {
  /** If empty, the text of the prefab stays. */
  dec?: string;
  /** The player can only confirm the message, not close it. */
  force?: boolean;
  confrim?: () => void;
  /** Called when the window closes, for whatever reason */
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
    const closer = ui.find('dialog/bt_close')!;
    closer.active = !force;
    closer.on('click', close);
  }

  override onDestory(): void {
    super.onDestory();
    this.param.closed?.();
  }
}
