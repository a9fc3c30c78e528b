import type { GameServer } from './GameServer';
import type { Player } from './Player';

/*
 * When a feature is called for a player without a request of his: `onNewDay((player, server) => …)`.
 */

type Tell<Args extends unknown[]> = (...args: Args) => void;

function moment<Args extends unknown[] = [player: Player, server: GameServer]>(): [
  hear: (tell: Tell<Args>) => void,
  tell: Tell<Args>,
] {
  const tellers: Tell<Args>[] = [];
  return [
    (tell) => void tellers.push(tell),
    (...args) => {
      for (const tell of tellers) tell(...args);
    },
  ];
}

/** For what a client that has just loaded must hear without asking. */
export const [onArrival, tellArrival] = moment();

/** For what starts afresh each day and the client does not ask for by itself. */
export const [onNewDay, tellNewDay] = moment();

/** For what comes to its end while the player is there: called now and then, and when he comes back. */
export const [whenDue, tellDue] = moment();

/** For what hangs on many things that a request may have changed: called after each one that was not refused. */
export const [afterwards, tellAfterwards] = moment();

/** For what goes on by itself, whoever is there. It must cost nothing while there is nothing to do. */
export const [everySecond, tellSecond] = moment<[server: GameServer]>();
