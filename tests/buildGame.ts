import { build, type Rolldown } from 'vite';
import { replaceFile } from '../tools/files/replaceFile';
import { run } from '../tools/setup.mjs';

/**
 * Brings data, assets and server up to date before all tests, which load them in their built form. Several runs may do
 * so at the same time.
 */
export async function setup(): Promise<void> {
  run(process.execPath, ['tools/data.mjs']);
  const { output } = (await build({
    configFile: 'server/vite.config.ts',
    logLevel: 'error',
    build: { write: false },
  })) as Rolldown.RolldownOutput;
  for (const file of output)
    replaceFile(`build/server/${file.fileName}`, file.type === 'chunk' ? file.code : file.source);
}
