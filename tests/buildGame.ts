import { build, type Rolldown } from 'vite';
import { replaceFile } from '../tools/files/replaceFile';
import { run } from '../tools/setup.mjs';
import { BUILT, builtModules } from './builtModules';

/** Builds all modules below `root` into a folder that other test runs may be reading. */
async function buildModules(folder: string, root = ''): Promise<void> {
  const paths = builtModules().filter((path) => path.startsWith(root));
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    build: {
      ssr: true,
      target: 'node20',
      sourcemap: true,
      // Source maps name the sources from here.
      outDir: folder,
      write: false,
      rolldownOptions: {
        input: Object.fromEntries(paths.map((path) => [path.slice(root.length, -3), path])),
        output: {
          entryFileNames: '[name].js',
          chunkFileNames: '[name].js',
          minifyInternalExports: false,
          // Errors name a line that can be found.
          minify: false,
          // Each module runs when it is first imported, as from source.
          strictExecutionOrder: true,
          codeSplitting: { groups: [{ name: 'all', test: /./ }] },
        },
      },
    },
  })) as Rolldown.RolldownOutput;
  for (const file of output)
    replaceFile(`${folder}/${file.fileName}`, file.type === 'chunk' ? file.code : file.source);
}

/**
 * Brings data, assets and the game's modules up to date before all tests, which load them in their built form. Several
 * runs may do so at the same time.
 */
export async function setup(): Promise<void> {
  run(process.execPath, ['tools/data.mjs']);
  await Promise.all([buildModules(BUILT), buildModules('build/server', 'server/')]);
}
