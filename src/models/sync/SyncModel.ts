import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { IncreSync } from '../../base/IncreSync';
import { BaseModel } from '../BaseModel';

declare module '../../framework/ecs/interfaceSigns' {
  interface TaggedInterfaces {
    /** A model that the server brings up to date in steps. */
    IS_SyncModel: ISyncModel;
  }
}

/** A record that the server sends again when it changed: its version rises each time. */
export interface SyncRecord {
  v: number;
}

/** Records by their key. Lies as JSON in the player's cache, so it is a plain object. */
export type SyncRecords<R extends SyncRecord = SyncRecord> = Record<string, R>;

/** What a model with the sign "IS_SyncModel" provides. */
export interface ISyncModel<R extends SyncRecord = SyncRecord> {
  readonly increSync: IncreSync;
  getALLData(): SyncRecords<R>;
  /** Whether records of an earlier run still have the shape that the model expects. */
  checkDB(db: SyncRecords<R>): boolean;
  /** Takes over the records of an earlier run. */
  applyDB(db: SyncRecords<R>): void;
  deleteData(key: number | string): void;
}

/**
 * The base of models that keep their records from one login to the next. The server sends only what changed, in the
 * model's own message, for which the model binds a handler that calls `put`:
 *
 * ```ts
 * readonly increSync = IncreSync.Head;
 * protected readonly numberFields = ['headId', 'red', 'tsp', 'v'] as const;
 *
 * @BindId(PSC.IncrHead)
 * onRecvHeads({ code, sMsg }: Message<Resp<'IncrHead'> | null>): void {
 *   if (code === 0) for (const head of sMsg?.heads ?? []) this.put(head.headId, head);
 * }
 * ```
 */
@regInterfaceSign('IS_SyncModel')
export abstract class SyncModel<R extends SyncRecord> extends BaseModel implements ISyncModel<R> {
  abstract readonly increSync: IncreSync;
  /** Must be numbers in a cached record, or the cache is of no use. */
  protected abstract readonly numberFields: readonly (keyof R)[];
  protected readonly records: SyncRecords<R> = {};

  getALLData(): SyncRecords<R> {
    return this.records;
  }

  /** Looks at the first record only. Nothing cached is nothing to use. */
  checkDB(db: SyncRecords<R>): boolean {
    const [first] = Object.values(db);
    return Boolean(first) && this.numberFields.every((field) => Number.isFinite(first[field]));
  }

  applyDB(db: SyncRecords<R>): void {
    for (const [key, record] of Object.entries(db)) this.put(key, record);
  }

  deleteData(key: number | string): void {
    delete this.records[key];
  }

  /** Stores a record in place of an older one. */
  protected put(key: number | string, record: R): void {
    this.records[key] = record;
  }
}
