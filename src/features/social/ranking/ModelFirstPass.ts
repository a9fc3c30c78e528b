import { IncreSync } from '../../../base/IncreSync';
import { PSC } from '../../../base/PSC';
import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { BindIdArray } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Message } from '../../../framework/ecs/Message';
import { BindSysOpen } from '../../../models/CheckOpenModelSys';
import { GameModel } from '../../../models/GameModel';
import { genAssetKeyByDBItem } from '../../../models/sync/genAssetKeyByDBItem';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { SystemOpen } from '../../../navigation/SystemOpen';
import type { Rec, Resp } from '../../../net/schema/fields';
import { MilestoneModel } from './MilestoneModel';

/** Who was the first of the server at each milestone: from then on everybody may claim its reward once. */
@regClassNameSign('ModelFirstPass')
export class ModelFirstPass extends MilestoneModel<Rec<'PioneerRecord'>> {
  readonly increSync = IncreSync.Rank;
  protected readonly numberFields = ['index', 'playerId', 'rankTid', 'v'] as const;

  protected keyOf({ rankTid, index }: Rec<'PioneerRecord'>): string {
    return genAssetKeyByDBItem([rankTid, index]);
  }

  @BindIdArray([PSC.IncrRank, PSC.PushPioneer])
  protected _onPioneers({ sMsg }: Message<Resp<'PushPioneer'> | null>): void {
    this.updateMap(sMsg?.pioneers ?? []);
  }

  /** Whether a reward of this ranking waits for the player. */
  getRedRankReward(rankTid: RankTid): boolean {
    const { MRank, MFPassReward } = GameModel.inst;
    const row = MRank.getRankRawData(rankTid);
    if (!SystemOpen.checkSysOpen(SysDefine.S8)) return false;
    if (row?.system && !SystemOpen.checkSysOpen(row.system)) return false;
    if (!row?.progress || !row.service_reward) return false;
    const [reached, claimed] = [this.getRankData(rankTid), MFPassReward.getRankData(rankTid)];
    return row.progress.some((_, at) => reached.has(at + 1) && !claimed.has(at + 1));
  }

  updateRewardRed(rankTid: RankTid): void {
    const isOn = this.getRedRankReward(rankTid);
    if (rankTid === RankTid.R20) light(Red.keys.BeastIslandRank, isOn);
    else light(Red.keys['rankRewardSys{0}'], isOn, [rankTid]);
  }

  /** Of all rankings in which somebody has come to a milestone. */
  @BindSysOpen(SysDefine.S21)
  @BindSysOpen(SysDefine.S25)
  @BindSysOpen(SysDefine.S4)
  @BindSysOpen(SysDefine.S8)
  @BindSysOpen(SysDefine.S50)
  updateRedData(): void {
    for (const rankTid of this.dataMap.keys()) this.updateRewardRed(rankTid);
  }
}
