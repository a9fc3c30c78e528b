import type { AssetType } from '../engine';
import { lateRecord } from '../launcher/lateRecord';

/** Whoever loads assets to keep them: a screen, or a component that loads for itself. */
export interface LoadOwner {
  /** What it holds or wants; `held` is set once its load has ended. */
  resInfoArr?: { readonly path: string; readonly type: AssetType; held?: boolean }[];
  /** What is on its way, by load key. */
  resLoadingMap?: Map<string, Promise<unknown>>;
  /** False while it may load. */
  loadInterruptSign?: boolean;
}

/**
 * What stands above those who need it: they ask for it here while the game runs, since an import would close a circle.
 * What stands below is imported. Each has its own name: `managers.SceneMgr.inst.activeEnv`. The start of the game says
 * what there is and fills the record, in `enter/fillManagers.ts`; tests give just what is named there.
 */
export interface Managers {}

export const managers = lateRecord<Managers>('managers', ['BagRef', 'ScreenAdapter']);
