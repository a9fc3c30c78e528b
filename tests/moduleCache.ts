import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, rmSync, statSync } from 'node:fs';
import type { Plugin } from 'vitest/config';

const SOURCES = ['src', 'server', 'content', 'assets', 'tests', 'tools'];
const CACHE = 'build/cache/vitest';
/** Milliseconds before an old cache is deleted: another run may still use it. */
const GRACE = 3_600_000;

/**
 * A Vitest plugin that keeps compiled files for the next run, which halves the time of a single test. The cache
 * starts anew when files are added or removed, because an import may then resolve to another file.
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
    // Files with `import.meta.glob` are never cached: the list of files that they find may change without a
    // change of the file.
    configureVitest: ({ experimental_defineCacheKeyGenerator }) =>
      experimental_defineCacheKeyGenerator(({ sourceCode }) =>
        sourceCode.includes('import.meta.glob') ? false : undefined,
      ),
  };
}
