import { VipRightType } from '../../../base/Define';
import { type PKey, PropKeys } from '../../../base/PKey';
import { Ref } from '../../../base/Ref';
import type { CollegeCourseRow, CollegeCourseUpRow, VIPRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { GameModel } from '../../../models/GameModel';
import { Asks, courseStep, speedItems, waitingPlaces } from '../rules/courses';
import { savedSeconds, studySeconds } from '../rules/studyTime';
import { type Attribute, type Course, type CourseCondition, CourseState } from './EquipCastDefine';

const textOf = TextLanguage.getText;
const vipRows = (): VIPRow[] => RefDataMgr.inst.getRefData(Ref.VIP) ?? [];
const vipLv = (): number => GameModel.inst.MVip.vipLv ?? 0;
const vipRight = (right: VipRightType): number =>
  vipRows().find(({ id }) => id === vipLv())?.vipRight[right] ?? 0;

/** The college's tables, and the player's state in them. */
export const EquipCastHelper = {
  getCourseCfgs: (): CollegeCourseRow[] => RefDataMgr.inst.getRefData(Ref.collegeCourse) ?? [],
  getCourseCfg: (id: number): CollegeCourseRow | undefined =>
    RefDataMgr.inst.getRefDic(Ref.collegeCourse)?.get(id),
  getCourseCfgsByType: (type: number): CollegeCourseRow[] =>
    EquipCastHelper.getCourseCfgs().filter((course) => course.type === type),

  /** Time, cost and conditions of a course's level; undefined after the last level. */
  getCourseUpCfg: courseStep,

  /** Items that shorten studies. */
  getSpeedCfgs: speedItems,
  getAllSpeedItems: speedItems,

  // ---------------------------------------------------------------- attributes

  /** The first attribute in the row; rows have only one. */
  getAttr(attrId: number): Attribute | undefined {
    const row = RefDataMgr.inst.getRefDic(Ref.collegeAttr)?.get(attrId) ?? {};
    const found = Object.entries(row).find(([name, value]) => name in PropKeys && (value as number) > 0);
    return found && [PropKeys[found[0] as keyof typeof PropKeys], found[1] as number];
  },

  getAttrs: (ids: readonly number[]): Attribute[] =>
    ids.flatMap((id) => {
      const pair = EquipCastHelper.getAttr(id);
      return pair ? [pair] : [];
    }),

  getCourseAllAttrKey(id: number): PKey[] {
    const { attr = [], maxLevelAttr = [] } = EquipCastHelper.getCourseCfg(id) ?? {};
    return [...new Set(EquipCastHelper.getAttrs([...attr, ...maxLevelAttr]).map(([key]) => key))];
  },

  /** The bonuses of a course at its current level. */
  getCourseAttr({ id, lv }: Course): Attribute[] {
    const course = EquipCastHelper.getCourseCfg(id);
    if (!course) return [];
    const each = EquipCastHelper.getAttrs(course.attr).map(([key, value]): Attribute => [key, value * lv]);
    return lv === course.level ? [...each, ...EquipCastHelper.getAttrs(course.maxLevelAttr)] : each;
  },

  // ---------------------------------------------------------------- studying

  getCourseState(id: number): CourseState {
    const { MEquipCast } = GameModel.inst;
    const lv = MEquipCast.getCourseLv(id);
    if (MEquipCast.courseIsWait(id)) return CourseState.waiting;
    if (MEquipCast.getStudy(id)) return CourseState.studing;
    if (lv === 0) return CourseState.noStudy;
    return lv === EquipCastHelper.getCourseCfg(id)?.level ? CourseState.maxLv : CourseState.normal;
  },

  /** Sum of the levels of some courses, and its maximum. */
  getProgress(ids: readonly number[]): [now: number, top: number] {
    const sum = (count: (id: number) => number) => ids.reduce((all, id) => all + count(id), 0);
    return [
      sum(GameModel.inst.MEquipCast.getCourseLv),
      sum((id) => EquipCastHelper.getCourseCfg(id)?.level ?? 0),
    ];
  },

  getCourseUpConditions(row: CollegeCourseUpRow | undefined): CourseCondition[] {
    return (row?.requirement ?? []).map((asked) => conditionOf(row!.id, asked));
  },

  /** The next VIP level that shortens studies further; undefined if there is none. */
  getNextVipInfo(): { vip: number; speed: number } | undefined {
    const now = EquipCastHelper.getVipCourseSpeed();
    const speedOf = ({ vipRight: rights }: VIPRow) => rights[VipRightType.CastStudySpeed] ?? 0;
    const next = vipRows().find((row) => row.id > vipLv() && speedOf(row) !== now);
    return next && { vip: next.id, speed: speedOf(next) };
  },

  getVipCourseSpeed: (): number => vipRight(VipRightType.CastStudySpeed),
  getVipCourseMaxQueue: (): number => vipRight(VipRightType.CastWait),
  /** Whether the player has the highest VIP level, so that no more courses can wait. */
  isBestCustomer: (): boolean => vipLv() >= (vipRows().at(-1)?.id ?? 0),

  /** Seconds that the study of a level takes without any reduction. */
  getCourseUpFullTime: (id: number, level: number): number =>
    60 * (EquipCastHelper.getCourseUpCfg(id, level)?.needTime ?? 0),
  /** Seconds that the study of a level takes, after all reductions. */
  getCourseUpNeedTime: (id: number, level: number): number => timeOf(studySeconds, id, level),
  getCourseUpSpeedTime: (id: number, level: number): number => timeOf(savedSeconds, id, level),

  /** End of a study in server seconds. */
  getStudyEnd(id: number): number {
    const { MEquipCast } = GameModel.inst;
    const next = MEquipCast.getCourseLv(id) + 1;
    return MEquipCast.getStudyTsp(id) + EquipCastHelper.getCourseUpNeedTime(id, next);
  },

  /** How many courses may wait. */
  getCourseMaxQueue: (): number => waitingPlaces(EquipCastHelper.getVipCourseMaxQueue()),
};

const timeOf = (reckon: typeof studySeconds, id: number, level: number): number =>
  reckon(
    EquipCastHelper.getCourseUpCfg(id, level)?.needTime ?? 0,
    GameModel.inst.MEquipCast.getSpeed(id),
    EquipCastHelper.getVipCourseSpeed(),
  );

function conditionOf(courseId: number, [kind, first = 0, second = 0]: readonly number[]): CourseCondition {
  const { MLLPagoda, MEquipCast, MEquip, MEqWear } = GameModel.inst;
  if (kind === Asks.Pagoda)
    return { des: textOf(Strings.s2450020, first), prog: MLLPagoda.getPassLayer(), condition: first };
  if (kind === Asks.Course) {
    const name = TextLanguage.getText(EquipCastHelper.getCourseCfg(first)?.name ?? 0);
    const des = textOf(Strings.s2450022, name, second);
    return { des, prog: MEquipCast.getCourseLv(first), condition: second };
  }
  if (kind !== Asks.Equipment) return { des: '', prog: 0, condition: 0 };
  const type = EquipCastHelper.getCourseCfg(courseId)?.type ?? 0;
  // Updates the list that `getEnoughLvEquipNum` counts.
  MEquip.getCanEquipListToBag(type);
  const prog = MEquip.getEnoughLvEquipNum(type, first) + MEqWear.getEnoughLvEqNum(type, first);
  const names = [MEquip.getNameByType(type, first), MEquip.getTabTitleByType(type)];
  const des = textOf(Strings.s2450021, second, ...names);
  return { des, prog, condition: second };
}
