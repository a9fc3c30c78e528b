import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import { SysDefine } from '../../base/SysDefine';

/** What stands in for a system that the player has not reached yet. */
export const standIns: ReadonlyMap<number, readonly number[]> = new Map([[SysDefine.S17, [SysDefine.S63]]]);

/** The VIP level that opens a system before its time, 0 for none. */
export function vipToOpen(sysId: number): number {
  if (sysId !== SysDefine.S63 && sysId !== SysDefine.S17) return 0;
  return RefData.getRefData(Ref.Orient)?.[0]?.VIP ?? 1;
}
