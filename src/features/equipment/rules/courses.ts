import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, CollegeCourseUpRow } from '../../../base/tables';

/*
 * What it takes to study a course of the casting college.
 */

/** Kinds of conditions. */
export enum Asks {
  Pagoda = 1,
  Course = 2,
  Equipment = 3,
}

/** Rows of the settings. */
const [QUEUE, FASTER] = [2, 3];
const setting = (row: number): unknown => RefData.parmOf(Ref.collegeConfig, row);

/** What it takes to reach a level; nothing past the last. */
export const courseStep = (id: number, level: number): CollegeCourseUpRow | undefined =>
  RefData.getRefData(Ref.collegeCourseUp)?.find((row) => row.id === id && row.level === level);

/** How many courses may wait, with what a right adds. */
export const waitingPlaces = (extra: number): number => Number(setting(QUEUE) ?? 0) + extra;

/** What makes studies shorter. */
export const speedItems = (): Asset[] => (setting(FASTER) as Asset[] | undefined) ?? [];

/** Whether a piece of equipment counts for a course that asks for some of its place and of at least that level. */
export function countsFor(courseId: number, least: number, equipId: number): boolean {
  const piece = RefData.getRefDic(Ref.Equip)?.get(equipId);
  const type = RefData.getRefDic(Ref.collegeCourse)?.get(courseId)?.type;
  return piece !== undefined && piece.type === type && piece.level >= least;
}
