import { MemoryFiles } from '../../server/Files';
import { createGame } from '../../server/game';
import { type Listening, listen } from '../../server/listen';
import { PAGE } from '../page/buildPage';

/** The built page with a server that forgets everything when it ends. */
export function serveGame(): Promise<Listening> {
  const game = createGame({ files: new MemoryFiles(), now: Date.now, random: Math.random });
  return listen(game, { page: PAGE });
}
