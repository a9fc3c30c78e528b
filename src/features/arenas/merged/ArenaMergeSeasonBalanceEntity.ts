import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIArenaMergeSeasonBalance } from './UIArenaMergeSeasonBalance';

/** For each ranking, the screen that shows its champions. */
const NEXT: Readonly<Record<number, number>> = {
  [RankTid.R30]: SysDefine.ArenaMergeOffSeasonEntity,
  [RankTid.R22]: SysDefine.ArenaPeakOldChampionEntity,
};

/** The final ranking of a season, in the merged arena or the peak arena. */
@BindSys(SysDefine.ArenaMergeSeasonBalanceEntity)
@regClassNameSign('ArenaMergeSeasonBalanceEntity')
export class ArenaMergeSeasonBalanceEntity extends Entity<
  UIArenaMergeSeasonBalance,
  { rankTid: RankTid; args?: number }
> {
  override prefabPath = PathDefine.uiHead.arenaMerge.arenaMergeSeasonBalance_prefab;
  private rankTid?: RankTid;

  override onInit(): void {
    const { rankTid, args } = this.param;
    this.rankTid = rankTid;
    this.view.updateData(rankTid, args);
  }

  override dispose(): void {
    if (this.destroyed) return;
    super.dispose();
    const next = NEXT[this.rankTid ?? 0];
    if (next) Global.open(next);
  }
}
