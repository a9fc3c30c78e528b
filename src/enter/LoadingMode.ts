import { Prefab, type SceneNode } from '../engine';
import { LoadMgr, type LoadInfo } from '../framework/loader/LoadMgr';
import type { IBaseLoadingModel } from './IBaseLoadingModel';
import type { LoadingEntityBox } from './LoadingEntityBox';

/** A loading screen that consists of one prefab. */
export abstract class LoadingMode implements IBaseLoadingModel {
  abstract readonly isOcclusion: boolean;
  protected abstract readonly prefab: string;
  protected _viewNode: SceneNode | null = null;
  private readonly _resInfoArr: LoadInfo[] = [];

  constructor(protected readonly _loadingEntityBox: LoadingEntityBox) {}

  onLoadBefore(): void {
    this._resInfoArr.push({ path: this.prefab, type: Prefab });
  }

  onInit(): void {
    this._viewNode = LoadMgr.inst.get(this.prefab, Prefab)?.instantiate() ?? null;
    if (this._viewNode) this._loadingEntityBox.node.addChild(this._viewNode);
  }

  onLoading(_done: number, _total: number): void {}

  getResArr(): readonly LoadInfo[] {
    return this._resInfoArr;
  }
}
