import { ATYPE } from '../base/ATYPE';
import { SysDefine } from '../base/SysDefine';
import { Singleton } from '../framework/ecs/Singleton';
import { GameModel } from '../models/GameModel';
import { Red } from '../navigation/Red';
import type { RedParent } from '../navigation/RedViewTree';
import { isLimitActivity, isOpenSerRankActivity } from './activityTypes';

export class ActivityHelper extends Singleton<ActivityHelper>() {
  /** The hall under whose button the activity's red dots hang. */
  getActRedSysId(aid: number): number | undefined {
    const { MAct } = GameModel.inst;
    const atype = MAct.getActTypeByActId(aid);
    if (atype === undefined) return MAct.getConventionalByActId(aid) ? SysDefine.S61 : undefined;
    if (isLimitActivity(atype, MAct.getETypeByActId(aid))) return SysDefine.S19;
    if (atype === ATYPE.Customized) return SysDefine.S62;
    if (MAct.getConventionalByActId(aid)) return SysDefine.S61;
    return isOpenSerRankActivity(atype) ? SysDefine.S58 : undefined;
  }

  /** What every dot of an activity hangs below. */
  redParents(hall: number, aid: number): RedParent[] {
    return [
      { k: Red.keys['system{0}'], values: [hall] },
      { k: Red.keys['{0}ActTab{1}'], values: [hall, aid] },
    ];
  }
}
