import { createReadStream, type Stats, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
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

/** Answers with a file of a page's folder, by its decoded path; 404 when there is none. */
export function sendFile(folder: string, path: string, response: ServerResponse): void {
  const file = fileAt(folder, path.endsWith('/') ? `${path}index.html` : path);
  if (file === null) {
    response.writeHead(404).end();
    return;
  }
  const type = TYPES[extname(file)] ?? 'application/octet-stream';
  response.writeHead(200, { 'content-type': type, 'cache-control': 'no-cache' });
  // Ends with whichever side ends first: a download that breaks off closes the file too.
  pipeline(createReadStream(file), response, () => {});
}

function fileAt(folder: string, path: string): string | null {
  const file = normalize(join(folder, path));
  return file.startsWith(normalize(folder) + sep) && statOf(file)?.isFile() ? file : null;
}

function statOf(file: string): Stats | null {
  try {
    return statSync(file);
  } catch {
    return null; // there is none, or no file can have this name
  }
}
