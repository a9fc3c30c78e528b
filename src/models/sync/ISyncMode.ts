import type { ISyncModel, SyncRecords } from './SyncModel';

/** A record as a list of numbers for the checksum. The last number is its version. */
export type SyncRow = number[];

/** How a model's records are compared with the server's. */
export interface ISyncMode {
  getCheckSumData(model: ISyncModel): SyncRow[];
  getDBMaxVer(db: SyncRecords): number;
  /** Splits the server's rows, which arrive as one list of numbers. */
  parseVerifyData(data: readonly number[]): SyncRow[];
  getCheckSumDataVer(row: SyncRow): number;
  /** Returns the key for `deleteData` from a row without its version. */
  getCheckSumDataKey(row: SyncRow): [key: number | string];
}
