import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';

/** Makes the page follow changes of its sources: see src/developer/followChanges.ts. */
const MARK = '<script>globalThis.G_FOLLOW = true</script>';
const NEWS = { 'content-type': 'text/event-stream', 'cache-control': 'no-store' };

/** All open pages, which reload after each change. */
export class OpenPages {
  private readonly lines = new Set<ServerResponse>();
  private newestVersion: string | null = null;

  constructor(private readonly folder: string) {}

  /** The current version of the page; open pages with another version reload. */
  get version(): string | null {
    return this.newestVersion;
  }

  set version(version: string | null) {
    this.newestVersion = version;
    for (const line of this.lines) this.tell(line);
  }

  /** Answers requests that only open pages send. Returns false for all others. */
  readonly answer = (request: IncomingMessage, response: ServerResponse): boolean => {
    const path = request.url!.replace(/\?.*/, '');
    if (path === '/changes') this.follow(response);
    else if (path === '/') this.sendDocument(response);
    else return false;
    return true;
  };

  private follow(response: ServerResponse): void {
    this.lines.add(response);
    response.on('close', () => this.lines.delete(response));
    response.writeHead(200, NEWS);
    this.tell(response);
  }

  private tell(line: ServerResponse): void {
    if (this.newestVersion !== null) line.write(`data: ${this.newestVersion}\n\n`);
  }

  private sendDocument(response: ServerResponse): void {
    const text = readFileSync(`${this.folder}/index.html`, 'utf8').replace('<head>', `<head>${MARK}`);
    response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' })
      .end(text);
  }
}
