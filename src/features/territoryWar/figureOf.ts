import { GameModel } from '../../models/GameModel';
import { DataRankServerParam } from './TaoDefine';

/** What a ranking shows beside a value, as the server knows it now; zeros when it does not say. */
export async function figureOf(rankTid: number, key: number): Promise<DataRankServerParam> {
  const { MTaoFight } = GameModel.inst;
  await MTaoFight.sendHegemonyRank(rankTid, key);
  return MTaoFight.getRankData(rankTid, key) ?? new DataRankServerParam();
}
