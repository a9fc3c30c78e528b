import type { PassId } from '../src/base/tables';
import { isReached } from '../src/navigation/rules/openSystems';
import { vipLevelOf } from './features/vip';
import type { Player } from './Player';

/** Whether somebody who has won a pass and has a level has come as far as a system asks. */
export const opensAt = (sysId: number, pass: PassId, level: number, vip = 0): boolean =>
  isReached(sysId, { pass, level, vip });

export const hasReached = (player: Player, sysId: number): boolean => {
  const { mlineId, level } = player.data.role;
  return opensAt(sysId, mlineId, level, vipLevelOf(player));
};
