import type { ATYPE } from '../base/ATYPE';
import { Strings } from '../framework/common/Strings';
import { Global } from '../framework/hub/Global';
import { GameModel } from '../models/GameModel';
import { SystemOpen } from './SystemOpen';

export class ActivityOpen {
  /**
   * Whether an activity is running and the player has unlocked its system; without `aid`, any activity of the type
   * counts.
   */
  static checkActOpen(type: ATYPE, aid?: number | null, showTip = false): boolean {
    const { MAct } = GameModel.inst;
    const sysId = Number.parseInt(String(MAct.getActUICfg(type)?.sysID ?? ''), 10);
    if (sysId && !SystemOpen.checkSysOpen(sysId, false, true)) return false;
    const isOpen = MAct.isActOpen(type, aid);
    if (!isOpen && showTip) Global.showTipId(Strings.s3020024);
    return isOpen;
  }
}
