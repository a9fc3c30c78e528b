import { Ref } from '../../base/Ref';
import { idleCoins } from '../../features/campaign/rules/idleCoins';
import { RefDataMgr } from '../../config/RefDataMgr';

/** The coins that the campaign brings a player of that level in so many seconds. */
export const getMlineCoinReward = (level: number, seconds: number): number =>
  idleCoins(RefDataMgr.inst.getRefData(Ref.MLineMission) ?? [], level, seconds);
