import { VipRightType } from '../base/Define';
import { Ref } from '../base/Ref';
import { RefDataMgr } from '../config/RefDataMgr';

/** How many percent more a player of that VIP level gets for idle time. */
export const getMissionRewardUp = (vip: number): number =>
  RefDataMgr.inst.getRefDic(Ref.VIP)?.get(vip)?.vipRight[VipRightType.MlineHook] ?? 0;
