import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { TowerMissionRow } from '../../../base/tables';

/** The floors of the pagoda, the lowest first. A player has come as far as the pass of the highest one that he has won. */
export const floors = (): readonly TowerMissionRow[] => RefData.getRefData(Ref.TowerMission) ?? [];

export const floorOf = (passId: number): TowerMissionRow | undefined =>
  RefData.getRefDic(Ref.TowerMission)?.get(passId);

/** The number of a floor, 0 for none. */
export const layerOf = (passId: number): number => floorOf(passId)?.SN ?? 0;

/** The pass of a floor's number, -1 for none. */
export const passOfLayer = (layer: number): number => floors().find(({ SN }) => SN === layer)?.id ?? -1;

/** The one to fight next, -1 under the roof. */
export const nextPass = (passId: number): number => passOfLayer(layerOf(passId) + 1);

/** Whose treasure a player gets today: that of the floor which he fights next, under the roof that of the last one. */
export const treasureOf = (passId: number): TowerMissionRow | undefined =>
  floorOf(nextPass(passId)) ?? floors().at(-1);
