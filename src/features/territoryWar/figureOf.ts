import { GameModel } from '../../models/GameModel';
import { DataRankServerParam } from './TaoDefine';

/** Loads the additional values of a ranking's entry; zeros if the server sends none. */
export async function figureOf(rankTid: number, key: number): Promise<DataRankServerParam> {
  const { MTaoFight } = GameModel.inst;
  await MTaoFight.sendHegemonyRank(rankTid, key);
  return MTaoFight.getRankData(rankTid, key) ?? new DataRankServerParam();
}
