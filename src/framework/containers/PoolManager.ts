import { DataQueue } from './DataQueue';

export enum ePoolType {
  cmdQueueToGrids = 0,
  cmdDirectMatch = 1,
  CmdSheepBack = 2,
  cmdShuffle = 3,
  CmdCheckQueue = 4,
  CmdSheepPushQueue = 5,
  DataSheepCell = 6,
  CompLoader = 7,
}

export interface PoolObject {
  /** Clears the object for its next use. */
  reset(): void;
  /** The id of the object's pool; -1 for none. */
  getPoolId(): number;
}

/** Keeps objects for reuse that are needed again and again. */
export class PoolManager {
  static readonly ins = new PoolManager();

  private readonly pools = new Map<number, DataQueue<PoolObject>>();

  /** The object that has been in the pool longest, or a new one. */
  fromPool<T extends PoolObject>(type: new () => T, poolId: ePoolType): T {
    return (this.poolOf(poolId).pop() as T | undefined) ?? new type();
  }

  toPool(object: PoolObject): void {
    object.reset();
    const poolId = object.getPoolId();
    if (poolId > -1) this.poolOf(poolId).push(object);
  }

  clear(): void {
    this.pools.clear();
  }

  toString(): string {
    return [...this.pools].map(([id, pool]) => ` type:${id} count:${pool.count}`).join('');
  }

  private poolOf(id: number): DataQueue<PoolObject> {
    const pool = this.pools.get(id) ?? new DataQueue<PoolObject>();
    this.pools.set(id, pool);
    return pool;
  }
}
