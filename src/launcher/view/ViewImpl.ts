import type { Asset, AssetType, SceneNode } from '../../engine';
import { LoadMgr } from './LoadMgr';

/** A class of views, and the name under which `MainSceneMgr` knows its open view */
export interface ViewClass<V extends ViewImpl = ViewImpl> {
  readonly NAME: string;
  new (): V;
}

/** Assets to load before a view is created */
export type LoadList = (readonly [path: string, type: AssetType<Asset>])[];

/** The base class of views that are shown before the game's own screens exist: one prefab, and the code for it */
export abstract class ViewImpl<P = unknown> {
  abstract readonly prefab: string;
  /** Null until the prefab is loaded */
  node: SceneNode | null = null;
  param!: P;
  /** Assets that the view needs besides its prefab */
  loads: LoadList = [];

  onLoadBefore(): void {}

  /** Called when `node` and `param` are set; the node has no parent yet. */
  onInit(): void {}

  onDestory(): void {
    LoadMgr.getInstance().unLoad(this.prefab);
  }
}
