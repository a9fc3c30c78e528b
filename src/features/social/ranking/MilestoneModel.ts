import type { IncreSync } from '../../../base/IncreSync';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { BaseModel } from '../../../models/BaseModel';
import { GameModel } from '../../../models/GameModel';
import type { ISyncModel, SyncRecord, SyncRecords } from '../../../models/sync/SyncModel';

export interface MilestoneRecord extends SyncRecord {
  rankTid: number;
  /** Of the milestone, from 1. */
  index: number;
}

/** Keeps one record for each milestone of the rankings, from one login to the next. */
@regInterfaceSign('IS_SyncModel')
export abstract class MilestoneModel<R extends MilestoneRecord> extends BaseModel implements ISyncModel<R> {
  abstract readonly increSync: IncreSync;
  /** Must be numbers in a cached record, or the cache is of no use. */
  protected abstract readonly numberFields: readonly (keyof R)[];
  /** By ranking and milestone. */
  protected readonly dataMap = new Map<number, Map<number, R>>();

  /** The records of a ranking by milestone. */
  getRankData(rankTid: number): ReadonlyMap<number, R> {
    return this.dataMap.get(rankTid) ?? new Map();
  }

  getALLData(): SyncRecords<R> {
    const records = [...this.dataMap.values()].flatMap((ranking) => [...ranking.values()]);
    return Object.fromEntries(records.map((record) => [this.keyOf(record), record]));
  }

  /** Looks at the first record only. Nothing cached is nothing to use. */
  checkDB(db: SyncRecords<R>): boolean {
    const [first] = Object.values(db);
    return Boolean(first) && this.numberFields.every((field) => Number.isFinite(first[field]));
  }

  applyDB(db: SyncRecords<R>): void {
    this.updateMap(Object.values(db));
  }

  deleteData(key: number | string): void {
    const [rankTid, index = 0] = String(key).split('#').map(Number);
    this.dataMap.get(rankTid!)?.delete(index);
    GameModel.inst.MFPass.updateRedData();
  }

  /** Takes new records in place of older ones, and tells the player what he can claim by now. */
  protected updateMap(records: readonly R[]): void {
    for (const record of records) {
      const ranking = this.dataMap.get(record.rankTid) ?? new Map<number, R>();
      this.dataMap.set(record.rankTid, ranking.set(record.index, record));
    }
    GameModel.inst.MFPass.updateRedData();
  }

  protected abstract keyOf(record: R): string;
}
