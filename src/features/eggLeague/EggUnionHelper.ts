import { EggLeagueCamp } from '../../base/Define';
import type { BossRankRewardRow, CeBossRow } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { GameModel } from '../../models/GameModel';
import type { EggBoss, EggUnion } from './EggUnionDefine';
import {
  bossRow,
  bossRows,
  buffRow,
  buffTime,
  campRewards,
  configRow,
  fullLife,
  mostRecords,
  personRewards,
  raffleCosts,
  raffleRow,
  raffleRows,
  rewardAt,
  ticketPrice,
} from './rules/league';

const NO_SHOP = -1;

/** Reads the league's tables. `cross` chooses the tables of the cross-server league. */
export const EggUnionHelper = {
  getBossCfgs: bossRows,
  getBossCfg: bossRow,
  getBuffCfg: buffRow,
  getRaffleActCfgs: raffleRows,
  getRaffleCfg: raffleRow,
  getPerRewardCfgs: personRewards,
  getTeamRewardCfgs: campRewards,
  getConfigCfg: configRow,
  getRaffleCosts: raffleCosts,
  getTicketPrice: ticketPrice,
  getMaxRaffleRec: (cross: boolean): number => mostRecords(cross)[0],
  getMaxAtkRec: (cross: boolean): number => mostRecords(cross)[1],
  /** Seconds that a buff lasts; 0 for a permanent one. */
  getBuffTime: buffTime,

  getInfoBoss: (info: EggUnion | undefined, camp: number): EggBoss | undefined =>
    info?.bosses.find((boss) => boss.camp === camp),

  findRewardCfg: (rows: readonly BossRankRewardRow[], rank: number) => rewardAt(rows, rank),

  getHasShopIdBossCfgs: (cross: boolean): CeBossRow[] =>
    bossRows(cross).filter(({ shop }) => shop !== NO_SHOP),

  getBossMaxHp: (cross: boolean, { id, buffs }: EggBoss): number => fullLife(cross, id, buffs ?? []),

  /** The same boss has a different name in each camp. */
  getBossName: (row: CeBossRow | undefined, camp: number): string =>
    row ? TextLanguage.getText(camp === EggLeagueCamp.Chicken ? row.name1 : row.name2) : '',

  getCampName: (camp: number): string =>
    TextLanguage.getText(camp === EggLeagueCamp.Chicken ? Strings.s3191002 : Strings.s3191003),

  /** In the cross-server league, a player's name is followed by that of the server. */
  nameWithServer: (cross: boolean, { name, sn }: { name: string; sn: string }): string =>
    cross ? `${name}-[${GameModel.inst.MRole.getAbrName(sn)}]` : name,

  formatText: (text: number, ...values: unknown[]): string => TextLanguage.getText(text, ...values),
};
