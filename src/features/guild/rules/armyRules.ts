import { ArmyPost } from '../../../base/Define';
import { DAY_S, HOUR_S } from '../../../base/durations';
import { RefData } from '../../../base/RefData';
import { Ref } from '../../../base/Ref';
import type { Asset } from '../../../base/tables';

/** Row ids of `ArmyConfig`, with the types of their values. */
interface Parms {
  /** Price of founding a guild. */
  2: Asset;
  /** Hours after leaving a guild before the player may apply to another one. */
  4: number;
  /** For ranges of guild levels: days of absence after which the leader may be replaced. */
  8: [lowest: number, highest: number, days: number][];
  /** Hours until a dissolved guild ends. */
  9: number;
  /** Lowest and highest player level that a guild may require. */
  10: [lowest: number, highest: number];
  /** Number of guilds that a player may apply to at once. */
  11: number;
  /** Fights against the boss a day. */
  12: number;
  /** Price of replacing the leader. */
  13: Asset;
  /** VIP level required for the highest donation. */
  16: number;
}

/** Number of flags to choose from. */
export const SignCount = 4;

export const armyParm = <K extends keyof Parms>(row: K): Parms[K] | undefined =>
  RefData.parmOf(Ref.ArmyConfig, row);

export const maxMembers = (level: number): number => RefData.getRefDic(Ref.Army)?.get(level)?.maxMenber ?? 0;

/** Officers write the announcement, answer applicants and dismiss members. */
export const isOfficer = (post: number): boolean => post === ArmyPost.LEADER || post === ArmyPost.VICE_LEADER;

/** Whether the leader has been away long enough to be replaced; `logoutTime` is 0 while the leader is online. */
export function isImpeachable(level: number, logoutTime: number, now: number): boolean {
  if (!logoutTime) return false;
  const band = armyParm(8)?.find(([lowest, highest]) => lowest <= level && level <= highest);
  return band !== undefined && Math.floor((now - logoutTime) / DAY_S) >= band[2];
}

/** Whether a player has left a guild too recently to apply to another one. */
export const isResting = (leaveTime: number, now: number): boolean =>
  leaveTime > 0 && now < leaveTime + (armyParm(4) ?? 0) * HOUR_S;
