import { readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { replaceFile } from '../files/replaceFile';

/** Text files, and the archive of the tables; all others are already compressed. */
const PACKABLE = /\.(html|js|css|json|svg|txt|bin)$/;
/** The smallest file for which compression is useful, in bytes. */
const LEAST = 500;

const brotli = promisify(brotliCompress);
const deflate = promisify(gzip);
const PACKERS: Readonly<Record<string, (content: Buffer) => Promise<Buffer>>> = {
  '.br': (content) =>
    brotli(content, {
      params: {
        [constants.BROTLI_PARAM_MODE]: constants.BROTLI_MODE_TEXT,
        [constants.BROTLI_PARAM_SIZE_HINT]: content.length,
      },
    }),
  // Browsers accept Brotli only from the same machine or over a secure connection.
  '.gz': (content) => deflate(content, { level: 9 }),
};

/**
 * Writes compressed copies of a page's files beside them if they have changed. Web servers can send these copies
 * directly.
 */
export async function packPage(folder: string): Promise<void> {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
    PACKABLE.test(file),
  );
  await Promise.all(files.map((file) => packFile(join(folder, file))));
}

async function packFile(file: string): Promise<void> {
  const { mtimeMs, size } = statSync(file, { throwIfNoEntry: false }) ?? { mtimeMs: 0, size: 0 };
  if (size < LEAST) return;
  for (const [ending, pack] of Object.entries(PACKERS)) {
    const packed = file + ending;
    const before = statSync(packed, { throwIfNoEntry: false });
    if (before && before.mtimeMs >= mtimeMs) continue;
    const copy = await pack(readFileSync(file));
    // If the next build has replaced the file meanwhile, this copy would be newer and so count as a copy of it.
    if (statSync(file, { throwIfNoEntry: false })?.mtimeMs !== mtimeMs) return;
    // Without this, a copy that stays the same would keep its old date and never count as up to date.
    rmSync(packed, { force: true });
    replaceFile(packed, copy);
  }
}
