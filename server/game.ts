// The game server as a module of its own, which `npm start` loads anew after a change.
import type { MiniGameType } from '../src/base/Define';
import { loadContent } from '../tools/content/loadContent';
import { GameHost } from './GameHost';
import type { Store } from './store/Store';
import './features';

export { MemoryStore } from './store/Store';

export interface GameSetup {
  /** Where the players are saved: a server that starts again continues with them. */
  store: Store;
  now: () => number;
  random: () => number;
  isLively?: boolean;
  firstGame?: MiniGameType;
  /** Milliseconds that long work takes before requests get their turn; if missing, all work is done at once. */
  turn?: number;
}

export function createGame(setup: GameSetup): GameHost {
  return new GameHost({ ...setup, content: loadContent() });
}
