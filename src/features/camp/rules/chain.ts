import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/*
 * The bosses of the camp stand one behind the other: 101 is the first one of the first chapter.
 */

const CHAPTER = 100;
const FIRST = 101;

export const chapterOf = (passId: number): number => Math.floor(passId / CHAPTER);
/** His place in the chapter, from 0 on. */
export const placeOf = (passId: number): number => (passId % CHAPTER) - 1;

const passesOf = (chapter: number): readonly number[] | undefined =>
  RefData.getRefDic(Ref.CampChapter)?.get(chapter)?.mission_array;

/** Behind the last one stands he himself. */
export function nextPass(passId: number): number {
  if (!passId) return FIRST;
  const chapter = chapterOf(passId);
  return passesOf(chapter)?.[placeOf(passId) + 1] ?? passesOf(chapter + 1)?.[0] ?? passId;
}
