import { textFiles } from '../engine';
import { Singleton } from '../framework/ecs/Singleton';
import { LOG } from '../base/LOG';

const STORE = `${textFiles.root}/db`;
/** The file of all small values. */
const DEFAULT = 'default';

type Values = Record<string, unknown>;

/** What "nothing" looks like, also as a text. */
const EMPTY: readonly unknown[] = [undefined, null, '', 'undefine', 'null'];

/**
 * What the client remembers of each player on this device, in a folder a player: small values by key in one file,
 * larger records in a file each.
 */
export class DBMgr extends Singleton<DBMgr>() {
  private folder = STORE;
  private isInited = false;
  /** Files as they were last read or written. */
  private readonly files = new Map<string, unknown>();
  /** What waits to be written. */
  private readonly records = new Map<string, unknown>();
  private values: Values = {};

  /** Before all else. A restart makes a new store for the next player. */
  init(playerId: number | string): void {
    if (this.isInited) return;
    this.isInited = true;
    this.folder = `${STORE}/${playerId}`;
    if (!textFiles.hasFolder(this.folder)) textFiles.makeFolder(this.folder);
  }

  /** A small value, as it was last flushed. */
  readDefault(key: string): any {
    return (this.readOne(DEFAULT) as Values)[key];
  }

  writeDefault(key: string, value: unknown, flush = false): void {
    if (!EMPTY.includes(value)) this.values[key] = value;
    if (flush) this.flushValues();
  }

  /** A record of its own file; an empty object when there is none. */
  readOne(tag: string): any {
    if (!this.files.has(tag)) this.files.set(tag, readFile(`${this.folder}/${tag}`));
    return this.files.get(tag);
  }

  writeOne(tag: string, value: unknown, flush = false): void {
    if (!EMPTY.includes(value)) this.records.set(tag, value);
    if (flush) this.flushRecord(tag);
  }

  /** Writes all that waits. */
  flush(): void {
    this.flushValues();
    for (const tag of [...this.records.keys()]) this.flushRecord(tag);
  }

  /** Forgets the player, on the device too. */
  clear(): void {
    this.files.clear();
    this.records.clear();
    this.values = {};
    textFiles.removeFolder(this.folder);
  }

  private flushValues(): void {
    if (Object.keys(this.values).length === 0) return;
    this.write(DEFAULT, { ...this.readOne(DEFAULT), ...this.values });
    this.values = {};
  }

  private flushRecord(tag: string): void {
    if (!this.records.has(tag)) return;
    this.write(tag, this.records.get(tag));
    this.records.delete(tag);
  }

  private write(tag: string, value: unknown): void {
    const path = `${this.folder}/${tag}`;
    this.files.set(tag, value);
    textFiles.write(path, JSON.stringify(value));
    LOG.L(`write:${path}`);
  }
}

function readFile(path: string): unknown {
  try {
    return JSON.parse(textFiles.read(path) || '{}') ?? {};
  } catch {
    return {};
  }
}
