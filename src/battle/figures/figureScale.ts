import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { BattleMode, BattleStyle, DuelType } from '../engine/defs/DuelEnums';

/** What the size of a figure depends on. */
export interface FigureKind {
  /** 1 to 5. */
  quality: number;
  side: DuelType;
  battleMode: BattleMode;
  battleStyle: BattleStyle;
  /** Number of moves on the board; undefined for battles without a board */
  sxStep?: number;
}

/**
 * The highest number of moves on the board for which each column applies. One more column is for boards with more moves
 * and battles without a board.
 */
const STEPS = [5, 10, 15, 20];

/** The scale of a figure before the fight */
export function getSkelScale(kind: FigureKind): number {
  const row = DuelDataMgr.getDuelOtherRef();
  if (!row) return 1;
  const scale = fixedScale(kind);
  if (scale !== undefined) return scale;
  const { sxStep = Infinity, quality } = kind;
  const column = STEPS.findIndex((steps) => sxStep <= steps);
  const columns = [
    row.pveskelScale1,
    row.pveskelScale2,
    row.pveskelScale3,
    row.pveskelScale4,
    row.pveskelScale5,
  ];
  return columns.at(column)?.[quality - 1] ?? 1;
}

/** The scale of a figure in a fight with `count` units on the larger side */
export function getBattleSkelScale(kind: FigureKind, count: number): number {
  const row = DuelDataMgr.getDuelOtherRef();
  if (!row) return 1;
  const bracket = row.dScaleChangeHeroNums.findLastIndex((least) => count >= least);
  return fixedScale(kind) ?? row[`pveBattleSkelScale${bracket + 1}`]?.[kind.quality - 1] ?? 1;
}

/** The scale of PvP fighters and bosses, which never changes; undefined for others */
function fixedScale({ quality, side, battleMode, battleStyle }: FigureKind): number | undefined {
  const row = DuelDataMgr.getDuelOtherRef();
  if (battleMode === BattleMode.pvp) return row?.pvpskelScale1[quality - 1]?.[side] ?? 1;
  const isBoss = battleStyle === BattleStyle.witBattle && side === DuelType.defDuel;
  return isBoss ? (row?.bossScale[quality - 1] ?? 1) : undefined;
}
