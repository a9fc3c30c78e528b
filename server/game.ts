// The game server as a module of its own. `npm start` loads it anew after a change; tests that run it beside the client
// in one process load its built file, so that the two share no static field.
import type { MiniGameType } from '../src/base/Define';
import { loadContent } from '../tools/content/loadContent';
import { GameServer } from './GameServer';
import type { Store } from './Store';
import './features';

export { MemoryStore } from './Store';

export interface GameSetup {
  /** A server that starts again finds there what the one before has saved. */
  store: Store;
  now: () => number;
  random: () => number;
  isLively?: boolean;
  firstGame?: MiniGameType;
}

export function createGame(setup: GameSetup): GameServer {
  return new GameServer({ ...setup, content: loadContent() });
}
