import { join } from 'node:path';
import { setImmediate as nextTurn, setTimeout as pause } from 'node:timers/promises';
import { ClassicLevel } from 'classic-level';
import type { Changes, Store } from './Store';
import { takeOldFiles } from './takeOldFiles';

/** Milliseconds before a failed write is tried again. */
const PATIENCE = 1000;
/** Bytes collected in memory before they are sorted into files: a lot, as players write the same keys again and again. */
const BUFFER = 16 * 1024 * 1024;

interface Batch {
  changes: Map<string, string | null>;
  calls: (() => void)[];
}

const newBatch = (): Batch => ({ changes: new Map(), calls: [] });

/** Keeps everything in a folder, which no other server can open meanwhile. */
export class DiskStore implements Store {
  /** Changes collected while the batch before is being written. */
  private next = newBatch();
  private underWay: Batch | null = null;
  private isBusy = false;
  private end: Promise<void> = Promise.resolve();

  private constructor(
    private readonly database: ClassicLevel,
    private readonly report: (what: string, error: unknown) => void,
  ) {}

  /** Throws if another server uses the folder. */
  static async open(
    folder: string,
    report: (what: string, error: unknown) => void = console.error,
  ): Promise<DiskStore> {
    const database = new ClassicLevel(join(folder, 'store'), { writeBufferSize: BUFFER });
    try {
      await database.open();
    } catch (error) {
      if (!isLocked(error)) throw error;
      throw new Error(
        `Another server uses the players in ${folder}. Stop it, or set DATA to another folder.`,
        {
          cause: error,
        },
      );
    }
    const store = new DiskStore(database, report);
    await takeOldFiles(folder, store, report);
    return store;
  }

  read(key: string): string | null {
    for (const batch of [this.next, this.underWay]) {
      const text = batch?.changes.get(key);
      if (text !== undefined) return text;
    }
    return this.database.getSync(key) ?? null;
  }

  write(changes: Changes): void {
    for (const [key, text] of changes) this.next.changes.set(key, text);
    if (!this.isBusy) this.end = this.writeAll();
  }

  whenSafe(call: () => void): void {
    const last = this.next.changes.size > 0 ? this.next : this.underWay;
    if (last) last.calls.push(call);
    else call();
  }

  /** Closes the database once everything is written. */
  async close(): Promise<void> {
    await this.end;
    await this.database.close();
  }

  private async writeAll(): Promise<void> {
    this.isBusy = true;
    while (this.next.changes.size > 0) {
      // Changes from other requests in the same turn join this batch, so that one wait for the disk serves them all.
      await nextTurn();
      const batch = (this.underWay = this.next);
      this.next = newBatch();
      await this.writeBatch(batch.changes);
      this.underWay = null;
      for (const call of batch.calls) this.run(call);
    }
    this.isBusy = false;
  }

  /** Writes a batch, and tries again until it succeeds: while the disk is full, answers wait. */
  private async writeBatch(changes: Changes): Promise<void> {
    for (let isFirst = true; ; isFirst = false) {
      try {
        // After a failure the database takes nothing more until it is opened anew.
        if (!isFirst) await this.reopen();
        const batch = this.database.batch();
        for (const [key, text] of changes)
          if (text === null) batch.del(key);
          else batch.put(key, text);
        return await batch.write({ sync: true });
      } catch (error) {
        if (isFirst)
          this.report('Saving players failed. The server tries again every second, and players wait', error);
        await pause(PATIENCE);
      }
    }
  }

  private async reopen(): Promise<void> {
    await this.database.close();
    await this.database.open();
  }

  private run(call: () => void): void {
    try {
      call();
    } catch (error) {
      this.report('An answer could not be sent', error);
    }
  }
}

function isLocked(error: unknown): boolean {
  const { code, cause } = error as { code?: string; cause?: unknown };
  return code === 'LEVEL_LOCKED' || (cause !== undefined && isLocked(cause));
}
