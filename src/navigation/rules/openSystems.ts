import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import { SysDefine } from '../../base/SysDefine';
import type { PassId, SystemOpenRow } from '../../base/tables';

/** The player's progress, which opens systems */
export interface Progress {
  level: number;
  /** The last campaign pass that the player has won */
  pass: PassId;
  vip: number;
}

/** What a player lacks for a system, as bits */
export enum Lock {
  vip = 1,
  lv = 2,
  pass = 4,
}

/** Systems that can replace one that the player has not reached yet */
export const RELATED: ReadonlyMap<number, readonly number[]> = new Map([[SysDefine.S17, [SysDefine.S63]]]);

const OPEN_EARLY: ReadonlySet<number> = new Set([SysDefine.S17, SysDefine.S63]);
const PRIZES = 1;

/** Whether players with a high VIP level can enter the system early */
export const opensEarly = (sysId: number): boolean => OPEN_EARLY.has(sysId);
export const earlyVip = (): number => RefData.getRefDic(Ref.Orient)?.get(PRIZES)?.VIP ?? 1;

/** If only the VIP level is missing, the system is open. */
export const isLocked = (lack: number): boolean => lack > Lock.vip;

/**
 * What the player lacks for a system, as a sum of `Lock`; 0 if nothing. `vipNeed` is the VIP level that opens the
 * system early, 0 for none.
 */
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

/** Whether the player has reached a system, or another one that can replace it */
export function isReached(sysId: number, player: Progress): boolean {
  const row = RefData.getRefDic(Ref.SystemOpen, 'system')?.get(sysId);
  if (!row || !isLocked(lackOf(row, opensEarly(sysId) ? earlyVip() : 0, player))) return true;
  return (RELATED.get(sysId) ?? []).some((id) => isReached(id, player));
}
