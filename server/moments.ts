import type { PSC } from '../src/base/PSC';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/* Moments at which features are called for a player who has not asked for them: `onNewDay((player, server) => …)`. */

/** `request` is set after a request. */
type Tell = (player: Player, server: GameServer, request?: PSC) => void;

function moment(): [hear: (tell: Tell) => void, tell: Tell] {
  const tellers: Tell[] = [];
  return [
    (tell) => void tellers.push(tell),
    (player, server, request) => {
      for (const tell of tellers) tell(player, server, request);
    },
  ];
}

/** For messages that a client needs right after loading, without asking for them. */
export const [onArrival, tellArrival] = moment();

/** For messages about what starts afresh each day, if the client does not ask for them. */
export const [onNewDay, tellNewDay] = moment();

/** For what ends while the player is connected: called about once a minute, and when the player reconnects. */
export const [everyMinute, tellMinute] = moment();

/** For results that depend on many things a request may change: called after each request that was not refused. */
export const [afterEachRequest, tellAfterRequest] = moment();
