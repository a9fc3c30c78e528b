import { GameRedModel } from '../framework/hub/neighbours';
import type { ASSET } from '../base/ASSET';
import { VipRightType } from '../base/Define';
import { Ref } from '../base/Ref';
import type { Asset } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { GameModel } from './GameModel';

/*
 * What the models need of features that are still to come, besides their models. A feature deletes its lines here and
 * is imported in their place.
 */

/** Runs what waits for systems to open. */
export class CheckOpenTool {
  /** For all systems. */
  static async checkSysOpen(): Promise<void> {
    await Promise.all([GameModel.inst.checkAllOpen(), GameRedModel.inst.checkAllOpen()]);
  }

  static OnPlayerLvChange(): Promise<void> {
    return CheckOpenTool.checkSysOpen();
  }
}

export class MLineHelper {
  /** What the last pass that was won brings of one kind in so many seconds; empty when it brings none. */
  static getHandUpRewards(kind: ASSET, seconds: number): Asset | [] {
    const passId = GameModel.inst.MMLine.getLowPassedId();
    const rewards = RefDataMgr.inst.getRefDic(Ref.MLineMission)?.get(passId)?.hang_reward;
    const reward = rewards?.find(([proId]) => proId === kind);
    return reward ? (reward.with(-1, reward.at(-1)! * Math.floor(seconds / 10)) as Asset) : [];
  }
}

/** How many percent more a player of that VIP level gets for idle time. */
export const getMissionRewardUp = (vip: number): number =>
  RefDataMgr.inst.getRefDic(Ref.VIP)?.get(vip)?.vipRight[VipRightType.MlineHook] ?? 0;
