import type { Asset, AssetType, SceneNode } from '../engine';
import { getFullScreenUINode } from '../framework/common/uiNodes';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { loadingType } from '../ui/helpers/LoadingHelper';
import { LOG } from '../base/LOG';
import { DefaultLoadingMode } from './DefaultLoadingMode';
import type { IBaseLoadingModel, ILoadingEntity } from './IBaseLoadingModel';
import { LoadingEntity } from './LoadingEntity';
import { LoadingEntityType } from '../framework/hub/LoadingEntityType';
import { NewFirstLoadingModel } from './NewFirstLoadingModel';
import { ViewLoadingMode } from './ViewLoadingMode';

type MakeMode = (box: LoadingEntityBox) => IBaseLoadingModel;

const MODES: Partial<Record<LoadingEntityType, MakeMode>> = {
  [LoadingEntityType.defaultLoadingType]: (box) => new DefaultLoadingMode(box, loadingType.pvp),
  [LoadingEntityType.viewLoadingType]: (box) => new ViewLoadingMode(box),
  [LoadingEntityType.firstLoadingModel]: (box) => new DefaultLoadingMode(box, loadingType.pve),
  [LoadingEntityType.firstLoadingModel2]: (box) => new NewFirstLoadingModel(box),
};

/** Shown while a screen loads. Its parameter, a `LoadingEntityType`, determines how it looks. */
@regClassNameSign('LoadingEntityBox')
export class LoadingEntityBox extends LoadingEntity implements ILoadingEntity {
  declare param: LoadingEntityType;
  private _func: (() => void) | null = null;
  private _loadingMode: IBaseLoadingModel | null = null;
  private isComplete = false;

  override customNode(): SceneNode {
    return getFullScreenUINode('LoadingEntityBox');
  }

  override onLoadBefore(): void {
    this.switchLoadingType();
    this._loadingMode?.onLoadBefore();
    this.isOcclusion = this._loadingMode?.isOcclusion ?? false;
    for (const { path, type } of this._loadingMode?.getResArr() ?? []) this.addResInfo(path, type);
  }

  switchLoadingType(): void {
    this._loadingMode = MODES[this.param]?.(this) ?? null;
  }

  override onInit(): void {
    this._loadingMode?.onInit();
  }

  onLoading(done: number, total: number, path?: string, type?: AssetType<Asset>): void {
    this._loadingMode?.onLoading(done, total, path, type);
    LOG.L(`${done} :: ${total} :: ${path}`);
  }

  /**
   * Sets the callback for the end of a mode that loads by itself. If it has ended already, calls the callback at once.
   */
  setFunc(callback: () => void): void {
    this._func = callback;
    if (this.isComplete) callback();
  }

  /** Called by modes that load by themselves, at their end */
  complete(): void {
    this.isComplete = true;
    this._func?.();
  }

  override onDestroy(): void {
    LOG.L('LoadinEntity Destory');
  }
}
