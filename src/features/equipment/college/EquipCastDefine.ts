import type { PKey } from '../../../base/PKey';
import { PSC } from '../../../base/PSC';
import type { Rec } from '../../../net/schema/fields';

export type Course = Pick<Rec<'CourseRecord'>, 'id' | 'lv'>;
export type Study = Rec<'StudyRecord'>;
export type Attribute = [key: PKey, value: number];

export enum CourseState {
  normal = 0,
  studing = 1,
  waiting = 2,
  noStudy = 3,
  maxLv = 4,
}

/** What a level asks for. */
export interface CourseCondition {
  des: string;
  /** How far the player has come. */
  prog: number;
  condition: number;
}

/** After these the college looks different. */
export const COURSE_CHANGES = [
  PSC.CastStudyCourse,
  PSC.CastCancelStudy,
  PSC.CastCancelWait,
  PSC.CastFastStudy,
  PSC.CastPushCourse,
  PSC.CastPushStudy,
];
