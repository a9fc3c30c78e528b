import type { GameServer } from './GameServer';
import type { Player } from './Player';

/*
 * When a feature is called for a player without a request of his: `onNewDay((player, server) => …)`.
 */

type Tell = (player: Player, server: GameServer) => void;

function moment(): [hear: (tell: Tell) => void, tell: Tell] {
  const tellers: Tell[] = [];
  return [
    (tell) => void tellers.push(tell),
    (player, server) => {
      for (const tell of tellers) tell(player, server);
    },
  ];
}

/** For what a client that has just loaded must hear without asking. */
export const [onArrival, tellArrival] = moment();

/** For what starts afresh each day and the client does not ask for by itself. */
export const [onNewDay, tellNewDay] = moment();

/** For what comes to its end while the player is there: called about once a minute, and when his line is back. */
export const [everyMinute, tellMinute] = moment();

/** For what hangs on many things that a request may have changed: called after each one that was not refused. */
export const [afterEachRequest, tellAfterRequest] = moment();
