import type { DuelHeroData } from '../unit/DuelHeroData';
import type { SkillAnimData } from '../unit/SkillAnimData';
import { DuelGridX, DuelGridY, DuelType } from './DuelEnums';
import { removeAt } from './removeAt';

/** What one battle's units and casts share. Every engine has its own, so that battles can run side by side. */
export interface DuelPools {
  /** Rows of cells of units, in order of entry; no rows outside a PvE battle. */
  grids: DuelHeroData[][][];
  /**
   * The columns with units, one bit each, by side and row. It speeds up the searches, which every unit makes every
   * tick.
   */
  taken: Record<DuelType, number[]>;
  /** Finished casts that can be reused */
  casts: SkillAnimData[];
}

const noneTaken = (): DuelPools['taken'] => ({
  [DuelType.atkDuel]: new Array<number>(DuelGridY).fill(0),
  [DuelType.defDuel]: new Array<number>(DuelGridY).fill(0),
});

/** The pools of the battle on screen. */
export const DuelGridsObjPool: DuelHeroData[][][] = [];
export const SkillAnimDataPool: SkillAnimData[] = [];
export const ScreenDuelPools: DuelPools = {
  grids: DuelGridsObjPool,
  taken: noneTaken(),
  casts: SkillAnimDataPool,
};

export function createDuelPools(): DuelPools {
  return { grids: [], taken: noneTaken(), casts: [] };
}

/** Creates the field's empty cells. Called before the units of a PvE battle are created. */
export function initDuelGridsObjPool(pools: DuelPools = ScreenDuelPools): void {
  clearDuelGridsObjPool(pools);
  for (let y = 0; y < DuelGridY; y++) {
    pools.grids.push(Array.from({ length: DuelGridX }, () => []));
  }
}

/** Removes the field's cells; the units in them forget their cells. */
export function clearDuelGridsObjPool(pools: DuelPools = ScreenDuelPools): void {
  for (const row of pools.grids) {
    for (const cell of row) {
      for (const unit of cell) unit.clearGridInfo();
    }
  }
  pools.grids.length = 0;
  for (const rows of Object.values(pools.taken)) rows.fill(0);
}

/** Puts a unit into a cell of its battle; ignores cells outside the field. */
export function addDuelGridsObjPool(x: number, y: number, unit: DuelHeroData): void {
  const { grids, taken } = unit._pools;
  const cell = grids[y]?.[x];
  if (!cell) return;
  cell.push(unit);
  taken[unit._duelType][y] |= 1 << x;
}

/** Takes a unit out of a cell of its battle. */
export function deleteDuelGridsObjPool(x: number, y: number, unit: DuelHeroData): void {
  const { grids, taken } = unit._pools;
  const cell = grids[y]?.[x];
  if (!cell) return;
  // the entry that moves into a freed place is skipped: replays depend on it
  for (let i = 0; i < cell.length; i++) {
    const other = cell[i];
    if (other._duelType !== unit._duelType || other._eid !== unit._eid) continue;
    removeAt(cell, i);
    other.clearGridInfo();
  }
  if (!cell.some((other) => other._duelType === unit._duelType)) taken[unit._duelType][y] &= ~(1 << x);
}

export function isSameGridInfo(x1: number, y1: number, x2: number, y2: number): boolean {
  return x1 === x2 && y1 === y2;
}
