import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/* The bosses of the camp form a chain. Their ids are chapter × 100 + place, beginning with 101. */

const CHAPTER = 100;
const FIRST = 101;

export const chapterOf = (passId: number): number => Math.floor(passId / CHAPTER);
/** Index of a boss in its chapter, from 0. */
export const placeOf = (passId: number): number => (passId % CHAPTER) - 1;

const passesOf = (chapter: number): readonly number[] | undefined =>
  RefData.getRefDic(Ref.CampChapter)?.get(chapter)?.mission_array;

/** The boss after this one; the last boss is followed by itself. */
export function nextPass(passId: number): number {
  if (!passId) return FIRST;
  const chapter = chapterOf(passId);
  return passesOf(chapter)?.[placeOf(passId) + 1] ?? passesOf(chapter + 1)?.[0] ?? passId;
}
