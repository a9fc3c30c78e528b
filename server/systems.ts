import { Ref } from '../src/base/Ref';
import type { Player } from './Player';
import { rowsOf } from './tables';

/** Whether the player has come as far as a system asks. */
export function hasReached({ data: { role } }: Player, sysId: number): boolean {
  const row = rowsOf(Ref.SystemOpen, 'system').get(sysId);
  return !row || (role.mlineId >= row.pass && role.level >= row.Role_level);
}
