import { createReadStream, type Stats, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { pipeline } from 'node:stream';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.woff2': 'font/woff2',
};

/** The build writes packed files beside the plain ones. The best comes first. */
const PACKINGS = [
  ['br', '.br'],
  ['gzip', '.gz'],
] as const;

/** Files with a hash of their contents in the name, which browsers may keep for ever. */
const HASHED = /^\/(code|fonts|assets\/bundles)\/.*[.-][\w-]{8,12}\.\w+$/;
const FOR_EVER = 'public, max-age=31536000, immutable';

/** Answers with a file of a page's folder, by its decoded path; 404 when there is none. */
export function sendFile(
  folder: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): void {
  const file = fileIn(folder, path.endsWith('/') ? `${path}index.html` : path);
  const stats = statOf(file);
  if (!stats?.isFile()) {
    response.writeHead(404).end();
    return;
  }
  const tag = `"${stats.mtimeMs}-${stats.size}"`;
  const headers = {
    'cache-control': HASHED.test(path) ? FOR_EVER : 'no-cache',
    etag: tag,
    vary: 'accept-encoding',
  };
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304, headers).end();
    return;
  }
  const packing = packingOf(file, stats, request);
  response.writeHead(200, {
    ...headers,
    'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
    ...(packing && { 'content-encoding': packing[0] }),
  });
  // Ends with whichever side ends first: a download that breaks off closes the file too.
  pipeline(createReadStream(file + (packing?.[1] ?? '')), response, () => {});
}

/** The best packing that the browser accepts, unless the packed file is older than the plain one. */
function packingOf(file: string, { mtimeMs }: Stats, { headers }: IncomingMessage) {
  const taken = String(headers['accept-encoding'] ?? '').split(/\s*[,;]\s*/);
  return PACKINGS.find(([name, ending]) => {
    const packed = taken.includes(name) && statOf(file + ending);
    return packed && packed.mtimeMs >= mtimeMs;
  });
}

/** The file of a path; "" for one that leads out of the folder. */
function fileIn(folder: string, path: string): string {
  const file = normalize(join(folder, path));
  return file.startsWith(normalize(folder) + sep) ? file : '';
}

function statOf(file: string): Stats | null {
  try {
    return statSync(file);
  } catch {
    return null; // there is none, or no file can have this name
  }
}
