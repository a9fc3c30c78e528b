import { build } from 'vite';

/** Before all tests: the server that they play against. */
export async function setup(): Promise<void> {
  await build({ configFile: 'server/vite.config.ts', logLevel: 'error' });
}
