import { Ref } from '../src/base/Ref';
import type { PassId } from '../src/base/tables';
import type { Player } from './Player';
import { rowsOf } from './tables';

/** Whether somebody who has won a pass and has a level has come as far as a system asks. */
export function opensAt(sysId: number, pass: PassId, level: number): boolean {
  const row = rowsOf(Ref.SystemOpen, 'system').get(sysId);
  return !row || (pass >= row.pass && level >= row.Role_level);
}

export const hasReached = ({ data: { role } }: Player, sysId: number): boolean =>
  opensAt(sysId, role.mlineId, role.level);
