import { readdirSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import type { Plugin } from 'vitest/config';

/** Where the game's modules are built for tests. */
export const BUILT = 'build/modules';
const FOLDERS = ['src', 'server', 'content'];
/**
 * Tests and their helpers stay source. So does the code that draws the page, because PixiJS needs a browser as soon as
 * it loads.
 */
const SOURCE = /\.(test|config|d)\.ts$|\/testing\b|^src\/(engine\/pixi|developer)\/|^src\/launch\.ts$/;

/** The paths of all modules that tests load in their built form. */
export const builtModules = (): string[] =>
  FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((path) => `${folder}/${path}`),
  ).filter((path) => path.endsWith('.ts') && !SOURCE.test(path));

/**
 * A Vitest plugin that loads the game's modules from one built file. The whole client has thousands of source files,
 * which each test file would load anew, for several seconds. A run that watches for changes loads the source.
 *
 * With `hasOwnServer`, `server/` comes from a file of its own with all that it needs, also while the run watches. Client
 * and server then share no static field, as if they ran on two machines.
 */
export function loadBuilt({ hasOwnServer = false } = {}): Plugin {
  const built = new Set(builtModules());
  let isWatching = false;
  return {
    name: 'load-built',
    enforce: 'pre',
    configureVitest: ({ vitest }) => {
      isWatching = vitest.config.watch;
    },
    async resolveId(source, importer, options) {
      if (!source.startsWith('.') || !importer) return;
      const found = await this.resolve(source, importer, { ...options, skipSelf: true });
      const path = relative('.', found?.id.split('?')[0] ?? '');
      const isApart = hasOwnServer && path.startsWith('server/');
      if (!built.has(path) || (isWatching && !isApart)) return found;
      return resolve(isApart ? 'build' : BUILT, path.replace(/ts$/, 'js'));
    },
  };
}
