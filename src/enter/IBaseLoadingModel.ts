import type { Asset, AssetType } from '../engine';
import type { LoadInfo } from '../framework/loader/LoadMgr';

/** Receives the progress while a screen's resources load; `path` is the resource that was loaded last. */
export interface ILoadingEntity {
  onLoading(done: number, total: number, path?: string, type?: AssetType<Asset>): void;
}

/** One kind of loading screen */
export interface IBaseLoadingModel extends ILoadingEntity {
  /** Whether the screens below it are hidden */
  readonly isOcclusion: boolean;
  /** Registers the resources that the loading screen itself needs. */
  onLoadBefore(): void;
  /** Creates the view. Called when these resources are loaded. */
  onInit(): void;
  getResArr(): readonly LoadInfo[];
}
