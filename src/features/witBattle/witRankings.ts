import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import { type RankPageItem, type RankTabParams, RankTabPageType } from '../social/ranking/RankDefine';
import { WitBattleType } from './rules/witRules';

export function rankingOf(aid: number, kind: WitBattleType): RankTid {
  const isCross = GameModel.inst.MWitBattle.getActionCross(aid) === 1;
  if (kind === WitBattleType.team) return isCross ? RankTid.R34 : RankTid.R15;
  return isCross ? RankTid.R33 : RankTid.R14;
}

/** Opens both rankings, beginning with `first`. */
export function openRankings(aid: number, first: WitBattleType): void {
  const iscross = GameModel.inst.MWitBattle.getActionCross(aid) === 1;
  const page = (kind: WitBattleType, text: number): RankPageItem => ({
    pageType: RankTabPageType.Rank,
    id: rankingOf(aid, kind),
    args: aid,
    iscross,
    btnText: TextLanguage.getText(text),
  });
  const param: RankTabParams = {
    item: [page(WitBattleType.team, Strings.s3100001), page(WitBattleType.person, Strings.s2430005)],
    index: first === WitBattleType.person ? 1 : 0,
  };
  Global.open(SysDefine.RankTabMainEntity, param);
}
