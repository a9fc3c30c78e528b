import { EggLeagueBuff } from '../../../base/Define';
import { EVENT_ITEM } from '../../../base/ItemDefine';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type {
  Asset,
  BossRankRewardRow,
  CeBossRow,
  CeBuffRow,
  CeConfigRow,
  ChikenAndEggRow,
} from '../../../base/tables';
import { rowAt } from '../../social/ranking/rules/places';

/*
 * The league of one server and the cross-server league have the same rules, but separate tables.
 */

const LOCAL = {
  config: Ref.ceConfig,
  boss: Ref.ceBoss,
  raffle: Ref.chikenAndEgg,
  buff: Ref.ceBuff,
  person: Ref.cePerReward,
  camp: Ref.ceTeamReward,
} as const;
const CROSS = {
  config: Ref.crossCeConfig,
  boss: Ref.crossCeBoss,
  raffle: Ref.crossChikenAndEgg,
  buff: Ref.crossCeBuff,
  person: Ref.crossCePerReward,
  camp: Ref.crossCeTeamReward,
} as const;
const tablesOf = (isCross: boolean) => (isCross ? CROSS : LOCAL);

/** Row ids of the settings. */
export enum EggSetting {
  costs = 5,
  records = 7,
  price = 10,
}

export const configRow = (isCross: boolean, id: number): CeConfigRow | undefined =>
  RefData.getRefDic(tablesOf(isCross).config)?.get(id);
const settingOf = <T>(isCross: boolean, id: EggSetting): T | undefined =>
  configRow(isCross, id)?.config as T | undefined;

/** The prices of 1, 10 and 20 draws. */
export const raffleCosts = (isCross: boolean): readonly Asset[] =>
  settingOf<Asset[]>(isCross, EggSetting.costs) ?? [];
export const DRAWS = [1, 10, 20];

/** The items that are used as tools, by `EggLeagueTool`. */
export const EGG_TOOLS = [EVENT_ITEM.inspire, EVENT_ITEM.pacify, EVENT_ITEM.boulder];
/** Price of a ticket in diamonds. */
export const ticketPrice = (isCross: boolean): number => settingOf<number>(isCross, EggSetting.price) ?? 0;
/** How many draws and how many attacks on a boss are kept as records. */
export const mostRecords = (isCross: boolean): readonly [draws: number, attacks: number] =>
  settingOf<[number, number]>(isCross, EggSetting.records) ?? [0, 0];

export const bossRows = (isCross: boolean): readonly CeBossRow[] =>
  RefData.getRefData(tablesOf(isCross).boss) ?? [];
export const bossRow = (isCross: boolean, id: number): CeBossRow | undefined =>
  RefData.getRefDic(tablesOf(isCross).boss)?.get(id);
export const buffRow = (isCross: boolean, type: EggLeagueBuff): CeBuffRow | undefined =>
  RefData.getRefDic(tablesOf(isCross).buff)?.get(type);
/** The slots of a raffle, in order. */
export const raffleRows = (isCross: boolean, act: number): readonly ChikenAndEggRow[] =>
  (RefData.getRefData(tablesOf(isCross).raffle) ?? []).filter((row) => row.act === act);
export const raffleRow = (isCross: boolean, id: number): ChikenAndEggRow | undefined =>
  RefData.getRefDic(tablesOf(isCross).raffle)?.get(id);
export const personRewards = (isCross: boolean): readonly BossRankRewardRow[] =>
  RefData.getRefData(tablesOf(isCross).person) ?? [];
export const campRewards = (isCross: boolean): readonly BossRankRewardRow[] =>
  RefData.getRefData(tablesOf(isCross).camp) ?? [];

/** The reward for a place in a ranking. */
export const rewardAt = (rows: readonly BossRankRewardRow[], place: number): readonly Asset[] =>
  rowAt(rows, place, ({ rank }) => rank)?.reward ?? [];

/** A buff of a boss; `tsp` is its start, server time in seconds. */
interface Buff {
  type: EggLeagueBuff;
  tsp: number;
}

const PASSING: readonly EggLeagueBuff[] = [EggLeagueBuff.Buff1, EggLeagueBuff.Buff3, EggLeagueBuff.Buff7];

/** Seconds that a buff lasts; 0 for a permanent one. */
export const buffTime = (isCross: boolean, type: EggLeagueBuff): number =>
  PASSING.includes(type) ? (buffRow(isCross, type)?.config[1] ?? 0) : 0;

export function isBuffed(isCross: boolean, { type, tsp }: Buff, now: number): boolean {
  const seconds = buffTime(isCross, type);
  return seconds === 0 || tsp + seconds >= now;
}

const percentOf = (isCross: boolean, buffs: readonly Buff[]): number =>
  buffs.reduce((sum, { type }) => sum + (buffRow(isCross, type)?.config[0] ?? 0), 0);

const makesTough = ({ type }: Buff): boolean => type === EggLeagueBuff.Buff5;

/** The life of a boss at the beginning. */
export const fullLife = (isCross: boolean, id: number, buffs: readonly Buff[]): number =>
  (bossRow(isCross, id)?.hp ?? 0) * (1 + 0.01 * percentOf(isCross, buffs.filter(makesTough)));

/** Factor for the damage that a boss takes, from all buffs that do not raise its life. */
export const harmThrough = (isCross: boolean, buffs: readonly Buff[]): number =>
  Math.max(
    0,
    1 +
      0.01 *
        percentOf(
          isCross,
          buffs.filter((buff) => !makesTough(buff)),
        ),
  );
