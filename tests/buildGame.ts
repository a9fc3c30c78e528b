import { build, type InlineConfig, type Rolldown } from 'vite';
import { replaceFile } from '../tools/files/replaceFile';
import { run } from '../tools/setup.mjs';
import { BUILT, builtModules } from './builtModules';

/** Builds into a folder that other test runs may be reading. */
async function buildInto(folder: string, config: InlineConfig): Promise<void> {
  const { output } = (await build({
    logLevel: 'error',
    ...config,
    // Source maps name the sources from here.
    build: { ...config.build, outDir: folder, write: false },
  })) as Rolldown.RolldownOutput;
  for (const file of output)
    replaceFile(`${folder}/${file.fileName}`, file.type === 'chunk' ? file.code : file.source);
}

/**
 * Brings data, assets, the game's modules and the server up to date before all tests, which load them in their built
 * form. Several runs may do so at the same time.
 */
export async function setup(): Promise<void> {
  run(process.execPath, ['tools/data.mjs']);
  await Promise.all([
    buildInto('build/server', { configFile: 'server/vite.config.ts' }),
    buildInto(BUILT, {
      configFile: false,
      build: {
        ssr: true,
        target: 'node20',
        sourcemap: true,
        rolldownOptions: {
          input: Object.fromEntries(builtModules().map((path) => [path.slice(0, -3), path])),
          output: {
            entryFileNames: '[name].js',
            chunkFileNames: '[name].js',
            minifyInternalExports: false,
            minify: { compress: false, mangle: false },
            // Each module runs when it is first imported, as from source.
            strictExecutionOrder: true,
            codeSplitting: { groups: [{ name: 'all', test: /./ }] },
          },
        },
      },
    }),
  ]);
}
