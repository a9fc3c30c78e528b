import { textFiles } from '../engine';
import { Singleton } from '../framework/ecs/Singleton';
import { LOG } from '../base/LOG';

const STORE = `${textFiles.root}/db`;
/** The name of the file with all small values. */
const DEFAULT = 'default';

type Values = Record<string, unknown>;

/** Values that count as empty and are never stored, also in their text form. */
const EMPTY: readonly unknown[] = [undefined, null, '', 'undefine', 'null'];

/**
 * What the client stores about each player on this device, in a folder per player: small values by key in one file,
 * and larger records in a file each.
 */
export class DBMgr extends Singleton<DBMgr>() {
  private folder = STORE;
  private isInited = false;
  /** The contents of files as they were last read or written. */
  private readonly files = new Map<string, unknown>();
  /** Records that are not written yet. */
  private readonly records = new Map<string, unknown>();
  private values: Values = {};

  /** Must be called first; later calls do nothing. After a restart, the next player gets a new store. */
  init(playerId: number | string): void {
    if (this.isInited) return;
    this.isInited = true;
    this.folder = `${STORE}/${playerId}`;
    if (!textFiles.hasFolder(this.folder)) textFiles.makeFolder(this.folder);
  }

  /** Returns a small value as it was last flushed, undefined when there is none. */
  readDefault(key: string): unknown {
    return (this.readOne(DEFAULT) as Values)[key];
  }

  writeDefault(key: string, value: unknown, flush = false): void {
    if (!EMPTY.includes(value)) this.values[key] = value;
    if (flush) this.flushValues();
  }

  /** Returns a record that has its own file; an empty object when there is none. */
  readOne(tag: string): unknown {
    if (!this.files.has(tag)) this.files.set(tag, readFile(`${this.folder}/${tag}`));
    return this.files.get(tag);
  }

  writeOne(tag: string, value: unknown, flush = false): void {
    if (!EMPTY.includes(value)) this.records.set(tag, value);
    if (flush) this.flushRecord(tag);
  }

  /** Writes all pending values and records. */
  flush(): void {
    this.flushValues();
    for (const tag of [...this.records.keys()]) this.flushRecord(tag);
  }

  /** Deletes everything stored about the player, also on the device. */
  clear(): void {
    this.files.clear();
    this.records.clear();
    this.values = {};
    textFiles.removeFolder(this.folder);
  }

  private flushValues(): void {
    if (Object.keys(this.values).length === 0) return;
    this.write(DEFAULT, { ...(this.readOne(DEFAULT) as Values), ...this.values });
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
