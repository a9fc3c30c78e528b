import { ATYPE } from '../../../base/ATYPE';

/*
 * Activities that set tasks. Each family has messages of its own.
 */

export const OLDER_TASKS: readonly ATYPE[] = [
  ATYPE.Level,
  ATYPE.Login,
  ATYPE.RecruitScore,
  ATYPE.Hero,
  ATYPE.Diamond,
  ATYPE.StoneTask,
  ATYPE.WeaponTask,
  ATYPE.PrayScore,
  ATYPE.ChargeTask,
];

/** They run by themselves. */
export const OWN_TASKS: readonly ATYPE[] = [
  ATYPE.Worship,
  ATYPE.ActTaskLogin,
  ATYPE.ActTaskLevel,
  ATYPE.ActTaskRecruitScore,
  ATYPE.ActTaskPrayScore,
  ATYPE.ActTaskDiamond,
  ATYPE.ActTaskHero,
  ATYPE.ActTaskCharge,
  ATYPE.ActTaskWeapon,
  ATYPE.ActTaskStone,
];

export const NEWER_TASKS: readonly ATYPE[] = [
  ...OWN_TASKS,
  // These come with the event that they belong to.
  ATYPE.ActTaskGoddess,
  ATYPE.ActTaskTurntable,
  ATYPE.Mysterious,
];
