import type { ASSET } from '../base/ASSET';
import { Ref } from '../base/Ref';
import type { Asset } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { GameModel } from '../models/GameModel';
import { campaignFight } from './duelParams';

export class MLineHelper {
  /** Opens a campaign fight on the board of these seeds: `addEntityToStage(DuelView, ...)`. */
  static getMLineDuelParmas = campaignFight;

  /** What the last pass that was won brings of one kind in so many seconds; empty when it brings none. */
  static getHandUpRewards(kind: ASSET, seconds: number): Asset | [] {
    const passId = GameModel.inst.MMLine.getLowPassedId();
    const rewards = RefDataMgr.inst.getRefDic(Ref.MLineMission)?.get(passId)?.hang_reward;
    const reward = rewards?.find(([proId]) => proId === kind);
    return reward ? (reward.with(-1, reward.at(-1)! * Math.floor(seconds / 10)) as Asset) : [];
  }
}
