import { PSC } from '../../src/base/PSC';
import { drawNumber } from '../../server/draws';
import { createGame } from '../../server/game';
import type { GameHost } from '../../server/GameHost';
import { handlerOf } from '../../server/handlers';
import type { Player } from '../../server/Player';
import { MemoryStore } from '../../server/store/Store';
import { type Listening, listen, type ListenOptions } from '../../server/web/listen';
import { PAGE } from '../page/buildPage';

export interface Served extends Listening {
  /** Closes all connections, as if the network had failed. */
  cutLines(): void;
}

/** Creates a player with the commands that developers can type in the game. */
export function makePlayer(game: GameHost, account: string, commands: readonly string[]): Player {
  const player = game.players.login(account, game.now());
  for (const text of commands) handlerOf(PSC.Cmdline)!(player, { text }, game);
  game.players.save(player);
  return player;
}

/**
 * Serves the built page with a server that saves nothing. The commands change the player "dev" before the first login;
 * `prepare` makes changes for which there is no command. `first` can replace answers.
 */
export async function serveGame(
  commands: readonly string[] = [],
  first?: ListenOptions['first'],
  prepare?: (player: Player) => void,
  now = Date.now,
  isLively = false,
): Promise<Served> {
  const game = createGame({ store: new MemoryStore(), now, random: drawNumber, isLively });
  const player = makePlayer(game, 'dev', commands);
  prepare?.(player);
  game.players.save(player);
  const listening = await listen(game, { page: PAGE, first });
  return { ...listening, cutLines: () => listening.replace(game) };
}
