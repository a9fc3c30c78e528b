// The game server as a module of its own. `npm start` loads it anew after a change; tests that run it beside the client
// in one process load its built file, so that the two share no static field.
import { loadContent } from '../tools/content/loadContent';
import type { Files } from './Files';
import { GameServer } from './GameServer';
import './features';

export { MemoryFiles } from './Files';

export interface GameSetup {
  /** A server that starts again finds there what the one before has saved. */
  files: Files;
  now: () => number;
  random: () => number;
  isLively?: boolean;
}

export function createGame(setup: GameSetup): GameServer {
  return new GameServer({ ...setup, content: loadContent() });
}
