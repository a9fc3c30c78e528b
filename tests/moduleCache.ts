import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, rmSync, statSync } from 'node:fs';
import type { Plugin } from 'vitest/config';

const SOURCES = ['src', 'server', 'content', 'assets', 'tests', 'tools'];
const CACHE = 'build/cache/vitest';
/** Another run may still use a cache that was begun before, in milliseconds. */
const GRACE = 3_600_000;

/**
 * Translated files are kept from one run of the tests to the next, which halves the time of a single one. All begins anew
 * when files come or go, for an import may then lead elsewhere.
 */
export function moduleCache(): Plugin {
  const files = SOURCES.flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }));
  const folder = `${CACHE}/${createHash('sha1').update(files.join()).digest('hex')}`;
  mkdirSync(folder, { recursive: true });
  for (const other of readdirSync(CACHE).map((name) => `${CACHE}/${name}`))
    if (other !== folder && Date.now() - statSync(other).mtimeMs > GRACE)
      rmSync(other, { recursive: true, force: true });
  return {
    name: 'module-cache',
    config: () => ({ test: { experimental: { fsModuleCache: true, fsModuleCachePath: folder } } }),
    // What it finds may change without a change of the file.
    configureVitest: ({ experimental_defineCacheKeyGenerator }) =>
      experimental_defineCacheKeyGenerator(({ sourceCode }) =>
        sourceCode.includes('import.meta.glob') ? false : undefined,
      ),
  };
}
