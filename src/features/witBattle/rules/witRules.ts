import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { WitBattleConfigRow, WitBattleEntry, WitBattleRewardRow } from '../../../base/tables';
import { BattleStyle } from '../../../battle/engine/defs/DuelEnums';
import { getRawBattleData } from '../../../match3/board/XTool';

/** In which of its two rankings something counts. */
export enum WitBattleType {
  person = 0,
  /** The player's guild. */
  team = 1,
}

/** Pieces of one kind that an army has merged. */
export type Merged = readonly [code: number, count: number, lv: number];

/** A piece's code tells its hero and its grade. */
export const familyOf = (code: number): number => Math.floor(code / 1000);
export const gradeOf = (code: number): number => code % 10;

export const bossEntry = (bossId: number): WitBattleEntry | undefined =>
  getRawBattleData(BattleStyle.witBattle, bossId) as WitBattleEntry | undefined;

/** Prices and titles against a boss: the rows stand in the bosses' order. */
export const configOf = (isCross: boolean, bossId: number): WitBattleConfigRow | undefined =>
  RefData.getRefData(isCross ? Ref.CrossWitBattleConfig : Ref.WitBattleConfig)?.[bossId - 1];

const TIERS = {
  [WitBattleType.person]: [Ref.WitBattleReward, Ref.CrossWitBattleReward],
  [WitBattleType.team]: [Ref.WitBattleArmy, Ref.CrossWitBattleArmy],
} as const;

/** What places bring, the best first. */
export function tiersOf(isCross: boolean, kind: WitBattleType, bossId: number): WitBattleRewardRow[] {
  const rows = RefData.getRefData(TIERS[kind][isCross ? 1 : 0]) ?? [];
  return rows.filter(({ id }) => id === bossId).sort((a, b) => a.rankId - b.rankId);
}
