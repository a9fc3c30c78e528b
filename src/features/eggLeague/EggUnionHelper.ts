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

/** What the tables say of the league; `cross` chooses those of the one between servers. */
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
  /** Seconds; 0 for one that stays. */
  getBuffTime: buffTime,

  getInfoBoss: (info: EggUnion | undefined, camp: number): EggBoss | undefined =>
    info?.bosses.find((boss) => boss.camp === camp),

  findRewardCfg: (rows: readonly BossRankRewardRow[], rank: number) => rewardAt(rows, rank),

  getHasShopIdBossCfgs: (cross: boolean): CeBossRow[] =>
    bossRows(cross).filter(({ shop }) => shop !== NO_SHOP),

  getBossMaxHp: (cross: boolean, { id, buffs }: EggBoss): number => fullLife(cross, id, buffs ?? []),

  /** Each camp calls its boss by another name. */
  getBossName: (row: CeBossRow | undefined, camp: number): string =>
    row ? TextLanguage.getText(camp === EggLeagueCamp.Chicken ? row.name1 : row.name2) : '',

  getCampName: (camp: number): string =>
    TextLanguage.getText(camp === EggLeagueCamp.Chicken ? Strings.s3191002 : Strings.s3191003),

  /** Between servers a name tells from which one. */
  nameWithServer: (cross: boolean, { name, sn }: { name: string; sn: string }): string =>
    cross ? `${name}-[${GameModel.inst.MRole.getAbrName(sn)}]` : name,

  formatText: (text: number, ...values: unknown[]): string => TextLanguage.getText(text, ...values),
};
