// Runs the tools that are written in TypeScript. Bundled first, one starts three times as fast as through a loader, and
// a long-running one gets the newest code of content and server without a new process.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'vite';

const FOLDER = 'build/tools';

process.setSourceMapsEnabled(true);

/** Loads a module with all that it imports as they are now, and names the project's files among them. */
export async function loadFresh(file) {
  const files = new Set();
  const { output } = await build({
    configFile: false,
    logLevel: 'silent',
    publicDir: false,
    plugins: [
      {
        name: 'files',
        generateBundle() {
          for (const id of this.getModuleIds()) if (id.startsWith(resolve('.'))) files.add(relative('.', id));
        },
      },
    ],
    build: {
      ssr: true,
      write: false,
      minify: false,
      sourcemap: 'inline',
      target: 'node20',
      rolldownOptions: { input: file, output: { codeSplitting: false } },
    },
  });
  const place = join(FOLDER, `${process.pid}-${process.hrtime.bigint()}.js`);
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(place, output[0].code);
  try {
    return { module: await import(pathToFileURL(resolve(place)).href), files: [...files].sort() };
  } finally {
    rmSync(place);
  }
}

/** Loads a tool: the module alone. */
export async function loadTool(file) {
  return (await loadFresh(file)).module;
}
