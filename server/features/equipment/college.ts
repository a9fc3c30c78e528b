import { ASSET } from '../../../src/base/ASSET';
import { Deed } from '../../../src/base/Deed';
import { VipRightType } from '../../../src/base/Define';
import { IncreSync } from '../../../src/base/IncreSync';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import type { CollegeCourseUpRow } from '../../../src/base/tables';
import {
  Asks,
  countsFor,
  courseStep,
  speedItems,
  waitingPlaces,
} from '../../../src/features/equipment/rules/courses';
import { studySeconds } from '../../../src/features/equipment/rules/studyTime';
import type { Rec } from '../../../src/net/schema/fields';
import { advance } from '../../deeds';
import { secondsNow } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { everyMinute } from '../../moments';
import { neverAhead } from '../../neverAhead';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { syncedRecords } from '../../SyncedRecords';
import { rowsOf } from '../../tables';
import { gain, pay, timesOf } from '../../items/bag';
import { equipment, wornEquipment } from './equipment';
import { vipRightOf } from '../commerce/vip';

/*
 * One course is studied at a time, others wait. Each is paid for at the beginning; if the player cancels it, he gets that
 * back.
 */

type Study = Rec<'StudyRecord'>;

declare module '../../Player' {
  interface PlayerData {
    college: { study: Study | null; waiting: number[] };
  }
}

playerPart('college', () => ({ study: null, waiting: [] }));
neverAhead(({ college: { study } }) => (study ? [study] : []), 'tsp');

export const courses = syncedRecords(IncreSync.Course, PSC.IncrCourse, 'course', ({ id }) => id);

const levelOf = (player: Player, id: number): number => courses.get(player, id)?.lv ?? 0;

/** The row of a course's next level. Refuses the request if there is none. */
function nextOf(player: Player, id: number): CollegeCourseUpRow {
  const next = levelOf(player, id) + 1;
  const row = courseStep(id, next);
  if (!row) refuse();
  return row;
}

// ---------------------------------------------------------------- time

const endOf = (player: Player, { id, tsp, speed }: Study): number =>
  tsp + studySeconds(nextOf(player, id).needTime, speed, vipRightOf(player, VipRightType.CastStudySpeed));

/** Begins the course that has waited longest. */
function startNext({ data: { college } }: Player, tsp: number): Study | null {
  const id = college.waiting.shift();
  college.study = id === undefined ? null : { id, tsp, speed: 0 };
  return college.study;
}

/** Ends all courses that are over. The next one began at that very second, even while the player was away. */
function settle(player: Player, now = secondsNow()): void {
  const { college } = player.data;
  for (let { study } = college; study; study = college.study) {
    const end = endOf(player, study);
    if (end > now) return;
    const { id } = study;
    const course = courses.put(player, { id, lv: levelOf(player, id) + 1 });
    player.push(PSC.CastPushCourse, { course, study: startNext(player, end) });
    advance(player, Deed.study);
  }
}

everyMinute((player) => settle(player));

on(PSC.EquipCastInfo, (player) => {
  settle(player);
  const { study, waiting } = player.data.college;
  return { study: study ? [study] : [], waitIds: waiting };
});

/** Seconds by which a course may end early: both clocks count whole seconds, and the client asks only once. */
const EARLY = 2;

on(PSC.CastCourseComplete, (player) => {
  settle(player, secondsNow() + EARLY);
  return {};
});

// ---------------------------------------------------------------- studying

function isMet(player: Player, courseId: number, [kind, first = 0, second = 0]: readonly number[]): boolean {
  if (kind === Asks.Course) return levelOf(player, first) >= second;
  if (kind !== Asks.Equipment) return false;
  const fits = (id: number): boolean => countsFor(courseId, first, id);
  const held = equipment.all(player).reduce((sum, { id, num }) => sum + (fits(id) ? num : 0), 0);
  return held + wornEquipment.all(player).filter(({ eqs }) => eqs.some(fits)).length >= second;
}

on(PSC.CastStudyCourse, (player, { courseId }) => {
  settle(player);
  const { college } = player.data;
  const { expend, requirement } = nextOf(player, courseId);
  const isUnderWay = college.study?.id === courseId || college.waiting.includes(courseId);
  if (isUnderWay || !requirement.every((one) => isMet(player, courseId, one))) refuse();
  if (college.study && college.waiting.length >= waitingPlaces(vipRightOf(player, VipRightType.CastWait)))
    refuse(Refused.usedUp);
  pay(player, expend);
  college.waiting.push(courseId);
  return college.study ? { waitId: courseId } : { study: startNext(player, secondsNow()) };
});

on(PSC.CastCancelStudy, (player, { courseId }) => {
  settle(player);
  if (player.data.college.study?.id !== courseId) refuse();
  const adds = gain(player, nextOf(player, courseId).expend);
  return { courseId, study: startNext(player, secondsNow()), adds };
});

on(PSC.CastCancelWait, (player, { courseId }) => {
  const { college } = player.data;
  if (!college.waiting.includes(courseId)) refuse();
  college.waiting = college.waiting.filter((id) => id !== courseId);
  return { courseId, adds: gain(player, nextOf(player, courseId).expend) };
});

/** The minutes that each item saves, by its place in the list of them. */
const SAVES = [30];

on(PSC.CastFastStudy, (player, { courseId, index, num }) => {
  settle(player);
  const { study } = player.data.college;
  const item = speedItems()[index];
  const saved = SAVES[index];
  if (!item || !saved || study?.id !== courseId || !Number.isInteger(num) || num < 1) refuse();
  // More items than needed would be lost.
  const useful = Math.min(num, Math.ceil((endOf(player, study) - secondsNow()) / 60 / saved));
  pay(player, [timesOf(item, useful)]);
  study.speed += useful * saved;
  return { courseId, speed: study.speed };
});

// ---------------------------------------------------------------- notes

on(PSC.CastCompose, (player, { item }) => {
  const { proId, subId = 0, num = 0 } = item ?? {};
  const source = rowsOf(Ref.collegeItem, 'sub_id').get(subId);
  if (proId !== ASSET.equipNote || !source?.noteUpgradeNum || !Number.isInteger(num) || num < 1) refuse();
  pay(player, [
    [proId, subId, num * source.noteUpgradeNum],
    ...source.noteUpgradeCost.map((cost) => timesOf(cost, num)),
  ]);
  return { adds: gain(player, [[proId, subId + 1, num]]) };
});
