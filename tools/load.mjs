// Runs the tools written in TypeScript. They are bundled first: they start three times as fast as with a loader, and
// long-running tools can load the newest code of content and server without a new process.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { relative, resolve } from 'node:path';
import { build } from 'vite';

const FOLDER = 'build/tools';

process.setSourceMapsEnabled(true);

/** Returns a plugin that adds all files of the project that are part of a build to a set. */
export function noteFiles(files) {
  const [home, packages] = [resolve('.'), resolve('node_modules')];
  return {
    name: 'note-files',
    generateBundle() {
      for (const id of this.getModuleIds())
        if (id.startsWith(home) && !id.startsWith(packages)) files.add(relative('.', id));
    },
  };
}

/** Loads a module and all its imports in their current state. Also returns the project's files among them. */
export async function loadFresh(file) {
  const files = new Set();
  const { output } = await build({
    configFile: false,
    logLevel: 'silent',
    publicDir: false,
    plugins: [noteFiles(files)],
    build: {
      ssr: true,
      write: false,
      minify: false,
      sourcemap: 'inline',
      target: 'node20',
      rolldownOptions: { input: file, output: { format: 'cjs', codeSplitting: false } },
    },
  });
  const place = resolve(FOLDER, `${process.pid}-${process.hrtime.bigint()}.cjs`);
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(place, output[0].code);
  const require = createRequire(import.meta.url);
  try {
    return { module: require(place), files: [...files].sort() };
  } finally {
    // Removes the module from the cache, so that it can be released when a newer version replaces it.
    delete require.cache[place];
    rmSync(place);
  }
}

/** Loads a module in its current state. */
export async function loadTool(file) {
  return (await loadFresh(file)).module;
}
