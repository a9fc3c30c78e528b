import { GameModel } from '../../../models/GameModel';
import { EquipCastHelper } from './EquipCastHelper';

/** The time of the study of a course in server seconds: it ends `cut` seconds before `end`. Undefined if there is none. */
export function studyTime(id: number): readonly [start: number, cut: number, end: number] | undefined {
  const { MEquipCast } = GameModel.inst;
  const start = MEquipCast.getStudyTsp(id);
  if (start === 0) return undefined;
  const next = MEquipCast.getCourseLv(id) + 1;
  const cut = EquipCastHelper.getCourseUpSpeedTime(id, next);
  return [start, cut, start + EquipCastHelper.getCourseUpFullTime(id, next)];
}
