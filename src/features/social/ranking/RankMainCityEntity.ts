import { ConfigEnum } from '../../../base/ConfigEnum';
import { PSC } from '../../../base/PSC';
import type { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { PiecemealCfgMgr } from '../../../config/PiecemealCfgMgr';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { SystemOpen } from '../../../navigation/SystemOpen';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { UIRankMainCity } from './UIRankMainCity';

/** The first player of a ranking. */
export interface HallCard {
  rankTid: RankTid;
  playerId: number;
  rankData: Rec<'RankFirst'>;
  playData?: PlayerIntro;
}

/** The hall of rankings, which shows the first player of each. */
@BindSys(SysDefine.S8)
@regClassNameSign('RankMainCityEntity')
export class RankMainCityEntity extends Entity<UIRankMainCity> {
  override prefabPath = PathDefine.uiHead.rank.rankMainCityView_prefab;

  override onInit(): void {
    this.view.v_btn_fame.node.on('click', () => Global.open(SysDefine.S114), this);
    void this.load();
  }

  private async load(): Promise<void> {
    const rankTids = shownRankings();
    if (rankTids.length === 0) return;
    this.view.showTitles(rankTids);
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.RankPage, { rankTids });
    if (code !== 0 || !sMsg) return;
    const firsts = sMsg.firsts ?? [];
    const intros = await GameModel.inst.MPInfo.loadPlayerIntros(firsts.map(({ playerId }) => playerId));
    if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
    this.view.updateData(
      rankTids.map((rankTid): HallCard | null => {
        const rankData = firsts.find((first) => first.rankTid === rankTid);
        if (!rankData) return null;
        const { playerId } = rankData;
        return { rankTid, playerId, rankData, playData: intros.get(playerId) };
      }),
    );
  }
}

/** The rankings that are unlocked for the player. */
function shownRankings(): RankTid[] {
  const all = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.MainCityShowRank) ?? [];
  return all.filter((rankTid) => {
    const row = GameModel.inst.MRank.getRankRawData(rankTid);
    return row && (!row.system || SystemOpen.checkSysOpen(row.system));
  });
}
