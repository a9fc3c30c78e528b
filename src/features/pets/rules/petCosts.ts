import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/*
 * What pets and their equipment cost. Lists by quality begin with blue things.
 */

const FIRST_QUALITY = 3;
const ofQuality = <T>(list: readonly T[] | undefined, quality = FIRST_QUALITY): T | undefined =>
  list?.[quality - FIRST_QUALITY];
const qualityOf = (equipId: number): number | undefined =>
  RefData.getRefDic(Ref.BeastsLoftEquip)?.get(equipId)?.quality;

/** Rows of the settings. */
export enum PetSetting {
  RateDrop = 2,
  Stages = 3,
  RateStep = 4,
  StagePoints = 5,
  Resolve = 6,
}
const setting = (id: PetSetting) => RefData.getRefDic(Ref.BeastsLoftConfig)?.get(id)?.param;
export const petNumber = (id: PetSetting): number => Number(setting(id) ?? 0);

/** The levels of a pet and of a piece, and the stars of a piece, that nothing goes beyond. */
export const topPetLevel = (): number => (RefData.getRefData(Ref.BeastsLoftGradeUp)?.at(-1)?.level ?? 0) + 1;
export const topPieceLevel = (): number =>
  (RefData.getRefData(Ref.BeastsLoftEquipGradeUp)?.at(-1)?.level ?? 0) + 1;
export const topPieceStar = (): number =>
  (RefData.getRefData(Ref.BeastsLoftEquipStarUp)?.at(-1)?.starID ?? 0) + 1;

/** To wake a pet costs nothing. */
export function petLevelCost(beastId: number, level: number): Asset[] {
  const row = level > 0 ? RefData.getRefDic(Ref.BeastsLoftGradeUp, 'level')?.get(level) : undefined;
  return ofQuality(row?.upCost, RefData.getRefDic(Ref.BeastsLoft)?.get(beastId)?.petQuality) ?? [];
}

const pieceRow = (level: number) => RefData.getRefDic(Ref.BeastsLoftEquipGradeUp, 'level')?.get(level);

/** How many spare pieces of the same kind a level takes. */
export const pieceCopies = (equipId: number, level: number): number =>
  ofQuality(pieceRow(level)?.equipNum, qualityOf(equipId)) ?? 0;

export const pieceLevelCost = (equipId: number, level: number): Asset[] =>
  ofQuality(pieceRow(level)?.upCost, qualityOf(equipId)) ?? [];

/** Of so many tries for the next star; nothing at the highest one. */
export function starCost(equipId: number, star: number, tries = 1): Asset {
  const row = RefData.getRefDic(Ref.BeastsLoftEquipStarUp, 'starID')?.get(star);
  const cost = ofQuality(row?.starCost, qualityOf(equipId)) ?? [];
  return cost.length > 0 ? (cost.with(-1, cost.at(-1)! * tries) as Asset) : [];
}

/** What a spare piece becomes. */
export const resolvedInto = (equipId: number): Asset =>
  ofQuality(setting(PetSetting.Resolve) as Asset[] | undefined, qualityOf(equipId)) ?? [];
