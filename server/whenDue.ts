import type { Player } from './Player';

type Tell = (player: Player) => void;

const tellers: Tell[] = [];

/** For what comes to its end while the player is there: called now and then, and when he comes back. */
export const whenDue = (tell: Tell): void => void tellers.push(tell);

export function tellDue(player: Player): void {
  for (const tell of tellers) tell(player);
}
