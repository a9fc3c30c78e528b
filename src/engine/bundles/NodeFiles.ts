import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Files, LoadedImage } from './Files';

/** Built files from the disk, without pixels. Reads synchronously: a clock moved by hand never waits for a disk. */
export class NodeFiles implements Files {
  constructor(private readonly folder = 'build') {}

  async text(address: string): Promise<string> {
    return readFileSync(resolve(this.folder, address), 'utf8');
  }

  async bytes(address: string): Promise<Uint8Array> {
    return readFileSync(resolve(this.folder, address));
  }

  async image(address: string): Promise<LoadedImage> {
    const size = /width="([\d.]+)" height="([\d.]+)"/.exec(await this.text(address));
    return { source: null, width: Number(size?.[1] ?? 0), height: Number(size?.[2] ?? 0) };
  }
}
