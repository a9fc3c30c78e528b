import { ArmyPost } from '../../../base/Define';
import { RefData } from '../../../base/RefData';
import { Ref } from '../../../base/Ref';
import type { Asset } from '../../../base/tables';

/** Rows of `ArmyConfig`, with what stands in them. */
interface Parms {
  /** What a new guild costs. */
  2: Asset;
  /** Hours after leaving a guild before the next one may be asked. */
  4: number;
  /** By levels of the guild: after so many days an absent leader may be replaced. */
  8: [lowest: number, highest: number, days: number][];
  /** Hours until a guild is dissolved. */
  9: number;
  /** The levels that a guild may ask for. */
  10: [lowest: number, highest: number];
  /** Guilds that may be asked at once. */
  11: number;
  /** Fights with the boss each day. */
  12: number;
  /** What it costs to replace the leader. */
  13: Asset;
  /** The VIP level for the highest donation. */
  16: number;
}

const DAY = 86400;
const HOUR = 3600;

export const armyParm = <K extends keyof Parms>(row: K): Parms[K] | undefined =>
  RefData.parmOf(Ref.ArmyConfig, row);

export const maxMembers = (level: number): number => RefData.getRefDic(Ref.Army)?.get(level)?.maxMenber ?? 0;

/** Those who write the announcement, answer who applies, and dismiss members. */
export const isOfficer = (post: number): boolean => post === ArmyPost.LEADER || post === ArmyPost.VICE_LEADER;

/** Whether a leader has been away for so long that somebody else may take his place; he is there while `logoutTime` is 0. */
export function isImpeachable(level: number, logoutTime: number, now: number): boolean {
  if (!logoutTime) return false;
  const band = armyParm(8)?.find(([lowest, highest]) => lowest <= level && level <= highest);
  return band !== undefined && Math.floor((now - logoutTime) / DAY) >= band[2];
}

/** Whether somebody has left a guild too lately to ask for another one. */
export const isResting = (leaveTime: number, now: number): boolean =>
  leaveTime > 0 && now < leaveTime + (armyParm(4) ?? 0) * HOUR;
