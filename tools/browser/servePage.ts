import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';
import { writeFonts } from '../fonts/writeFonts';

export interface ServedPage {
  readonly address: string;
  close(): Promise<void>;
}

/** Builds the page in a folder as for players, with the letters of `texts`, and serves it until it is closed. */
export async function servePage(root: string, texts: string): Promise<ServedPage> {
  const outDir = mkdtempSync(join(tmpdir(), 'page-'));
  const config = { root, configFile: false, logLevel: 'error' } as const;
  await build({ ...config, build: { outDir, emptyOutDir: true } });
  await writeFonts(join(outDir, 'fonts'), texts);
  const server = await preview({ ...config, build: { outDir }, preview: { host: '127.0.0.1', port: 0 } });
  const close = async (): Promise<void> => {
    await server.close();
    rmSync(outDir, { recursive: true, force: true });
  };
  return { address: server.resolvedUrls!.local[0]!, close };
}
