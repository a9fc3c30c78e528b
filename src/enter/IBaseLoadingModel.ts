import type { Asset, AssetType } from '../engine';
import type { LoadInfo } from '../framework/loader/LoadMgr';

/** Hears how many of a screen's resources have come, and which was the last. */
export interface ILoadingEntity {
  onLoading(done: number, total: number, path?: string, type?: AssetType<Asset>): void;
}

/** One look of the loading screen. */
export interface IBaseLoadingModel extends ILoadingEntity {
  /** Hides the screens below it. */
  readonly isOcclusion: boolean;
  /** Names what it needs. */
  onLoadBefore(): void;
  /** Builds its view: all that it needs is loaded. */
  onInit(): void;
  getResArr(): readonly LoadInfo[];
}
