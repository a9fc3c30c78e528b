import type { GameServer } from './GameServer';
import type { Kept } from './store/Ledger';
import type { Player } from './Player';

/*
 * Appointments: what begins or ends at a certain second, even if no client asks. The server checks them each second and
 * before each request, so `isDue` must be cheap.
 */

interface Appointment<Whom extends unknown[]> {
  isDue(...whom: Whom): boolean;
  keep(...whom: Whom): void;
}

const ofAll: Appointment<[server: GameServer]>[] = [];
const ofEach: Appointment<[player: Player, server: GameServer]>[] = [];

/**
 * Registers an appointment for all players together, kept even when nobody is online and before those of single players.
 */
export const onTimeForAll = (appointment: (typeof ofAll)[number]): void => void ofAll.push(appointment);

/** Registers an appointment for each player, kept while his client is connected or when he comes back. */
export const onTime = (appointment: (typeof ofEach)[number]): void => void ofEach.push(appointment);

/** Keeps all appointments that are due. One that fails is reported and stays due; the others are kept all the same. */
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

/** Must be called after `keepAppointmentsOfAll`. */
export const keepAppointmentsOf = (player: Player, server: GameServer): void =>
  keepDue(server, ofEach, [player, server], player);
