// The game server as a module, for tests that run it beside the client in one process. They load its built file, so
// that the two share no static field.
import { loadContent } from '../tools/content/loadContent';
import type { MemoryFiles } from './Files';
import { GameServer } from './GameServer';
import './features';

export { MemoryFiles } from './Files';

export interface TestGameSetup {
  /** A server that starts again finds there what the one before has saved. */
  files: MemoryFiles;
  now: () => number;
  random: () => number;
}

export function createGame(setup: TestGameSetup): GameServer {
  return new GameServer({ ...setup, content: loadContent() });
}
