import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import { SysDefine } from '../../base/SysDefine';
import type { PassId, SystemOpenRow } from '../../base/tables';

/** How far a player has come: what opens systems. */
export interface Progress {
  level: number;
  /** The last pass of the campaign that he has won. */
  pass: PassId;
  vip: number;
}

/** What the player lacks, as bits. */
export enum Lock {
  vip = 1,
  lv = 2,
  pass = 4,
}

/** What stands in for a system that the player has not reached yet. */
export const RELATED: ReadonlyMap<number, readonly number[]> = new Map([[SysDefine.S17, [SysDefine.S63]]]);

const OPEN_EARLY: ReadonlySet<number> = new Set([SysDefine.S17, SysDefine.S63]);
const PRIZES = 1;

/** Good customers enter some systems before their time. */
export const opensEarly = (sysId: number): boolean => OPEN_EARLY.has(sysId);
export const earlyVip = (): number => RefData.getRefDic(Ref.Orient)?.get(PRIZES)?.VIP ?? 1;

/** A missing VIP level alone locks nothing. */
export const isLocked = (lack: number): boolean => lack > Lock.vip;

/** What is missing for a system that a VIP level may open early, 0 for none. */
export function lackOf(
  { Role_level, pass }: Pick<SystemOpenRow, 'Role_level' | 'pass'>,
  vipNeed: number,
  player: Progress,
): number {
  const lacksVip = vipNeed > player.vip;
  if (vipNeed > 0 && !lacksVip) return 0;
  return (
    (lacksVip ? Lock.vip : 0) +
    (Role_level > player.level ? Lock.lv : 0) +
    (pass > player.pass ? Lock.pass : 0)
  );
}

/** Whether a player has come as far as a system asks, or as one that stands in for it. */
export function isReached(sysId: number, player: Progress): boolean {
  const row = RefData.getRefDic(Ref.SystemOpen, 'system')?.get(sysId);
  if (!row || !isLocked(lackOf(row, opensEarly(sysId) ? earlyVip() : 0, player))) return true;
  return (RELATED.get(sysId) ?? []).some((id) => isReached(id, player));
}
