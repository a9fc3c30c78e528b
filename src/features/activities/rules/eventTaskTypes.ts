import { ATYPE } from '../../../base/ATYPE';

/* Activities with tasks. The older and the newer ones use different messages. */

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

/** Activities that run independently of others. */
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
  // These come with the event to which they belong.
  ATYPE.ActTaskGoddess,
  ATYPE.ActTaskTurntable,
  ATYPE.Mysterious,
];
