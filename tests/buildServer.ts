import { build, type Rolldown } from 'vite';
import { replaceFile } from '../tools/files/replaceFile';

/** Builds the server before all tests. Several runs may do so at the same time. */
export async function setup(): Promise<void> {
  const { output } = (await build({
    configFile: 'server/vite.config.ts',
    logLevel: 'error',
    build: { write: false },
  })) as Rolldown.RolldownOutput;
  for (const file of output)
    replaceFile(`build/server/${file.fileName}`, file.type === 'chunk' ? file.code : file.source);
}
