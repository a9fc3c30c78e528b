import { PSC } from '../../src/base/PSC';
import { createGame } from '../../server/game';
import type { GameHost } from '../../server/GameHost';
import { handlerOf } from '../../server/handlers';
import type { Player } from '../../server/Player';
import { MemoryStore } from '../../server/store/Store';
import { type Listening, listen, type ListenOptions } from '../../server/web/listen';
import { PAGE } from '../page/buildPage';

export interface Served extends Listening {
  /** Ends all connections, as a bad line does. */
  cutLines(): void;
}

/** A player as the commands make him that developers type in the game. */
export function makePlayer(game: GameHost, account: string, commands: readonly string[]): Player {
  const player = game.players.login(account, game.now());
  for (const text of commands) handlerOf(PSC.Cmdline)!(player, { text }, game);
  game.players.save(player);
  return player;
}

/**
 * The built page with a server that forgets everything when it ends. The commands make the player "dev" before the first
 * login, and `prepare` does what no command can. `first` may spoil answers.
 */
export async function serveGame(
  commands: readonly string[] = [],
  first?: ListenOptions['first'],
  prepare?: (player: Player) => void,
  now = Date.now,
  isLively = false,
): Promise<Served> {
  const game = createGame({ store: new MemoryStore(), now, random: Math.random, isLively });
  const player = makePlayer(game, 'dev', commands);
  prepare?.(player);
  game.players.save(player);
  const listening = await listen(game, { page: PAGE, first });
  return { ...listening, cutLines: () => listening.replace(game) };
}
