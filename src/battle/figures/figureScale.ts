import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { BattleMode, BattleStyle, DuelType } from '../engine/defs/DuelEnums';

/** What the size of a figure depends on. */
export interface FigureKind {
  /** 1 to 5. */
  quality: number;
  side: DuelType;
  battleMode: BattleMode;
  battleStyle: number;
  /** The steps of the board; none for battles without one. */
  sxStep?: number;
}

/** The last column is for boards with more steps, and for battles without one. */
const STEPS = [5, 10, 15, 20];

/** How large a figure is before the fight. */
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

/** How large it is in a fight of so many units a side. */
export function getBattleSkelScale(kind: FigureKind, count: number): number {
  const row = DuelDataMgr.getDuelOtherRef();
  if (!row) return 1;
  const bracket = row.dScaleChangeHeroNums.findLastIndex((least) => count >= least);
  return fixedScale(kind) ?? row[`pveBattleSkelScale${bracket + 1}`]?.[kind.quality - 1] ?? 1;
}

/** Fighters in PvP and bosses have one size. */
function fixedScale({ quality, side, battleMode, battleStyle }: FigureKind): number | undefined {
  const row = DuelDataMgr.getDuelOtherRef();
  if (battleMode === BattleMode.pvp) return row?.pvpskelScale1[quality - 1]?.[side] ?? 1;
  const isBoss = battleStyle === BattleStyle.witBattle && side === DuelType.defDuel;
  return isBoss ? (row?.bossScale[quality - 1] ?? 1) : undefined;
}
