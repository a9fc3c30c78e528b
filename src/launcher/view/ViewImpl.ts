import type { Asset, AssetType, SceneNode } from '../../engine';
import { LoadMgr } from './LoadMgr';

/** A class of views, and the name under which `MainSceneMgr` keeps the one that is open. */
export interface ViewClass<V extends ViewImpl = ViewImpl> {
  readonly NAME: string;
  new (): V;
}

/** What is loaded before a view is made. */
export type LoadList = (readonly [path: string, type: AssetType<Asset>])[];

/** Base of the views that stand before the game's own screens exist: one prefab, and the code behind it. */
export abstract class ViewImpl<P = unknown> {
  abstract readonly prefab: string;
  /** There once the prefab is loaded. */
  node: SceneNode | null = null;
  param!: P;
  /** What it needs besides its prefab. */
  loads: LoadList = [];

  onLoadBefore(): void {}

  /** `node` and `param` are there; the node hangs nowhere yet. */
  onInit(): void {}

  onDestory(): void {
    LoadMgr.getInstance().unLoad(this.prefab);
  }
}
