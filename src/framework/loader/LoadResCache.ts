import { HOUR_S } from '../../base/durations';
import { type AssetType, clock, Prefab, SpriteFrame } from '../../engine';
import { secondsNow } from '../../models/serverClock';
import { Singleton } from '../ecs/Singleton';
import { type LoadInfo, LoadMgr } from './LoadMgr';
import { LoadUtils } from './LoadUtils';

interface Cached extends LoadInfo {
  /** 1 while the cache holds a reference. */
  ref: 0 | 1;
  /** Server time in seconds at which the asset was last handed over. */
  time: number;
}

/**
 * Keeps assets for a while after their last use, for a screen that soon opens
 * again. Pass references to `waitRemoveRes` instead of releasing them.
 */
export class LoadResCache extends Singleton<LoadResCache>() {
  // Records by load key. They stay when their asset is released, because their order decides which assets go first.
  private readonly _cacheDataPrefab = new Map<string, Cached>();
  private readonly _cacheDataFrame = new Map<string, Cached>();
  private readonly _cacheDataOther = new Map<string, Cached>();
  private _refRes = 0;
  private readonly _maxNum = 500;
  private readonly _upMaxNum = 1000;
  private readonly _clearTime = 1200000;
  private readonly _intervalId = clock.every(this._clearTime, () => this.removeTimeInterval());

  /** Takes over one reference to each asset. */
  waitRemoveRes(list: readonly LoadInfo[] | null | undefined): void {
    const time = secondsNow();
    for (const { path, type } of list ?? []) {
      const group = this.groupOf(type);
      const key = LoadUtils.genKey(path, type);
      const record = group.get(key) ?? { path, type, ref: 0, time };
      group.set(key, record);
      record.time = time;
      if (record.ref === 1) LoadMgr.inst.unLoad(path, type);
      else {
        record.ref = 1;
        this._refRes++;
        if (this._refRes >= this._upMaxNum) this.removeResNum();
      }
    }
  }

  /** Releases the assets that were handed over more than `age` seconds ago, unless the cache holds only few. */
  removeTimeInterval(age = HOUR_S): void {
    const end = secondsNow() - age;
    for (const group of this.firstToGo()) {
      if (this._refRes < this._maxNum) return;
      for (const record of group.values()) if (record.time < end) this.giveBack(record);
    }
  }

  removeResNum(): void {
    for (const group of this.firstToGo())
      for (const record of group.values()) {
        if (this._refRes <= this._maxNum) return;
        this.giveBack(record);
      }
  }

  clear(): void {
    for (const group of [this._cacheDataPrefab, this._cacheDataFrame, this._cacheDataOther])
      for (const record of group.values()) this.giveBack(record);
  }

  override onDestroyInstance(): void {
    this._intervalId.stop();
    this.clear();
  }

  /** The order in which assets are released. Prefabs go last, because they take longest to load. */
  private firstToGo(): Map<string, Cached>[] {
    return [this._cacheDataFrame, this._cacheDataOther, this._cacheDataPrefab];
  }

  private groupOf(type: AssetType): Map<string, Cached> {
    if (type === SpriteFrame) return this._cacheDataFrame;
    return type === Prefab ? this._cacheDataPrefab : this._cacheDataOther;
  }

  private giveBack(record: Cached): void {
    if (record.ref === 1) {
      LoadMgr.inst.unLoad(record.path, record.type);
      this._refRes--;
    }
    record.ref = 0;
    record.time = 0;
  }
}
