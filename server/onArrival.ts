import type { Player } from './Player';

type Tell = (player: Player) => void;

const tellers: Tell[] = [];

/** For what a client that has just loaded must hear without asking. */
export const onArrival = (tell: Tell): void => void tellers.push(tell);

export function tellArrival(player: Player): void {
  for (const tell of tellers) tell(player);
}
