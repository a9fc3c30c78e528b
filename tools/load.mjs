// Runs the tools that are written in TypeScript. Bundled first, one starts three times as fast as through a loader, and
// a long-running one gets the newest code of content and server without a new process.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { relative, resolve } from 'node:path';
import { build } from 'vite';

const FOLDER = 'build/tools';

process.setSourceMapsEnabled(true);

/** A plugin that adds the project's files behind a build to a set. */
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

/** Loads a module with all that it imports as they are now, and names the project's files among them. */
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
    // Nothing keeps a module that has been replaced by a newer one.
    delete require.cache[place];
    rmSync(place);
  }
}

/** Loads a tool: the module alone. */
export async function loadTool(file) {
  return (await loadFresh(file)).module;
}
