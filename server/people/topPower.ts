import { thisWeek } from '../gameDay';
import { afterEachRequest } from '../moments';
import { type Player, playerPart } from '../Player';
import { strengthOf } from './strength';

declare module '../Player' {
  interface PlayerData {
    /** The player's highest power in each of the latest weeks, by the start of the week in seconds. */
    topPowers: Record<number, number>;
  }
}

playerPart('topPowers', () => ({}));

/** Enough for the longest season of an arena. */
const KEPT_WEEKS = 3;

afterEachRequest((player) => {
  const { power } = strengthOf(player);
  const week = thisWeek();
  if (power <= (player.view.topPowers[week] ?? 0)) return;
  // Weeks in the future come from a clock that ran ahead.
  const former = Object.entries(player.view.topPowers).filter(([start]) => Number(start) < week);
  player.data.topPowers = Object.fromEntries([...former.slice(1 - KEPT_WEEKS), [week, power]]);
});

/** The highest power that a player has had since a Monday, even if he has taken off his gear since then. */
export function topPowerSince(player: Player, monday: number): number {
  const weeks = Object.entries(player.view.topPowers).filter(([start]) => Number(start) >= monday);
  return Math.max(strengthOf(player).power, ...weeks.map(([, power]) => power));
}
