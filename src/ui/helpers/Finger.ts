import { Ref } from '../../base/Ref';
import { idleCoins } from '../../features/campaign/rules/idleCoins';
import { RefDataMgr } from '../../config/RefDataMgr';

/** The coins that the campaign yields in this time to a player of this level. */
export const getMlineCoinReward = (level: number, seconds: number): number =>
  idleCoins(RefDataMgr.inst.getRefData(Ref.MLineMission) ?? [], level, seconds);
