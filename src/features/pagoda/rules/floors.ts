import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { TowerMissionRow } from '../../../base/tables';

/** The floors of the pagoda, lowest first. A player's progress is the id of the highest floor won. */
export const floors = (): readonly TowerMissionRow[] => RefData.getRefData(Ref.TowerMission) ?? [];

export const floorOf = (passId: number): TowerMissionRow | undefined =>
  RefData.getRefDic(Ref.TowerMission)?.get(passId);

/** Number of a floor, 0 for none. */
export const layerOf = (passId: number): number => floorOf(passId)?.SN ?? 0;

/** Id of the floor with this number, -1 for none. */
export const passOfLayer = (layer: number): number => floors().find(({ SN }) => SN === layer)?.id ?? -1;

/** Id of the next floor to fight, -1 when all floors are won. */
export const nextPass = (passId: number): number => passOfLayer(layerOf(passId) + 1);

/** The floor whose treasure the player gets today: the next one to fight, or the last one when all are won. */
export const treasureOf = (passId: number): TowerMissionRow | undefined =>
  floorOf(nextPass(passId)) ?? floors().at(-1);
