import type { ISyncModel, SyncRecords } from './SyncModel';

/** One record as the checksum sees it. The last number is its version. */
export type SyncRow = number[];

/** How a model's records are compared with the server's. */
export interface ISyncMode {
  getCheckSumData(model: ISyncModel): SyncRow[];
  getDBMaxVer(db: SyncRecords): number;
  /** The server's rows, which come laid end to end. */
  parseVerifyData(data: readonly number[]): SyncRow[];
  getCheckSumDataVer(row: SyncRow): number;
  /** The key for `deleteData`, of a row without its version. */
  getCheckSumDataKey(row: SyncRow): [key: number | string];
}
