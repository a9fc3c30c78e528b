import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { BeastIslandDifficultyRow, BeastIslandMissionRow } from '../../../base/tables';

/*
 * The floors of the beast island are won one after the other. What is open depends on `ceng`, the highest floor won (0
 * before the first).
 */

export const floors = (): readonly BeastIslandMissionRow[] =>
  RefData.getRefData(Ref.BeastIslandMission) ?? [];

export const floorOf = (id: number): BeastIslandMissionRow | undefined =>
  RefData.getRefDic(Ref.BeastIslandMission)?.get(id);

/** The highest floor won; before the first victory, the first floor. */
export const reachedFloor = (ceng: number): BeastIslandMissionRow | undefined =>
  floorOf(Math.min(Math.max(ceng, 1), floors().length));

/**
 * The floor that opens a place of the first or the second team, 0 when it is open from the start; undefined for
 * a place that does not exist.
 */
export function placeFloor(slot: number, tIdx: number): number | undefined {
  const row = RefData.getRefDic(Ref.BeastIslandEmbattle)?.get(slot + 1);
  return row && [row.ex_unlock, row.af_unlock][tIdx];
}

export const isPlaceOpen = (slot: number, tIdx: number, ceng: number): boolean =>
  ceng >= (placeFloor(slot, tIdx) ?? Infinity);

/** Number of open places in the first or the second team. */
export const openPlaces = (tIdx: number, ceng: number): number =>
  (RefData.getRefData(Ref.BeastIslandEmbattle) ?? []).filter((_, slot) => isPlaceOpen(slot, tIdx, ceng))
    .length;

export function nextDifficulty(id: number): BeastIslandDifficultyRow | undefined {
  const rows = RefData.getRefData(Ref.BeastIslandDifficulty) ?? [];
  const at = rows.findIndex((row) => row.id === id);
  return at < 0 ? undefined : rows[at + 1];
}
