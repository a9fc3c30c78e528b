import type { GameServer } from './GameServer';
import type { Kept } from './store/Ledger';
import type { Player } from './Player';

/*
 * What begins or ends at its second, whether anybody asks or not. Each second, and before each request, the server asks what
 * is due: so `isDue` must be cheap.
 */

interface Appointment<Whom extends unknown[]> {
  isDue(...whom: Whom): boolean;
  keep(...whom: Whom): void;
}

const ofAll: Appointment<[server: GameServer]>[] = [];
const ofEach: Appointment<[player: Player, server: GameServer]>[] = [];

/** Kept once for all players together, also when none is there; before those of each player. */
export const onTimeForAll = (appointment: (typeof ofAll)[number]): void => void ofAll.push(appointment);

/** Kept for a player whose client is there, or when he comes back. */
export const onTime = (appointment: (typeof ofEach)[number]): void => void ofEach.push(appointment);

/** One that fails is reported and stays due; the others are kept all the same. */
function keepDue<Whom extends unknown[]>(
  server: GameServer,
  appointments: readonly Appointment<Whom>[],
  whom: Whom,
  owner: Kept,
): void {
  const { ledger, world } = server;
  for (const one of appointments) {
    try {
      if (!one.isDue(...whom)) continue;
      ledger.together(() => {
        ledger.save(world);
        ledger.save(owner);
        one.keep(...whom);
      });
    } catch (error) {
      server.report('What was due has failed', error);
    }
  }
}

export const keepAppointmentsOfAll = (server: GameServer): void =>
  keepDue(server, ofAll, [server], server.world);

/** After those of all players. */
export const keepAppointmentsOf = (player: Player, server: GameServer): void =>
  keepDue(server, ofEach, [player, server], player);
