import { PSC } from '../../src/base/PSC';
import { MemoryFiles } from '../../server/Files';
import { createGame } from '../../server/game';
import { handlerOf } from '../../server/handlers';
import { type Listening, listen, type ListenOptions } from '../../server/listen';
import { PAGE } from '../page/buildPage';

interface Served extends Listening {
  /** Ends all connections, as a bad line does. */
  cutLines(): void;
}

/**
 * The built page with a server that forgets everything when it ends. The commands are those that developers type in the
 * game; they make the player "dev" before the first login. `first` may spoil answers.
 */
export async function serveGame(
  commands: readonly string[] = [],
  first?: ListenOptions['first'],
): Promise<Served> {
  const game = createGame({ files: new MemoryFiles(), now: Date.now, random: Math.random });
  const player = game.players.login('dev', Date.now());
  for (const text of commands) handlerOf(PSC.Cmdline)!(player, { text }, game);
  game.players.save(player);
  const listening = await listen(game, { page: PAGE, first });
  return { ...listening, cutLines: () => listening.replace(game) };
}
