import type { GameServer } from './GameServer';
import type { Player } from './Player';

type Tell = (player: Player, server: GameServer) => void;

const tellers: Tell[] = [];

/** For what starts afresh each day and the client does not ask for by itself. */
export function onNewDay(tell: Tell): void {
  tellers.push(tell);
}

export function tellNewDay(player: Player, server: GameServer): void {
  for (const tell of tellers) tell(player, server);
}
