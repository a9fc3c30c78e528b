import type { AssetType } from '../engine';
import { lateRecord } from '../launcher/lateRecord';

/** An object that loads assets and holds them: a screen or a component. */
export interface LoadOwner {
  /** The assets that the owner holds or wants. When a load has ended, `held` is the loader that counts it, or false. */
  resInfoArr?: { readonly path: string; readonly type: AssetType; held?: object | false }[];
  /** The running loads, by load key. */
  resLoadingMap?: Map<string, Promise<unknown>>;
  /** False while the owner may load. */
  loadInterruptSign?: boolean;
}

/**
 * Modules of higher layers, for code that cannot import them without a circle. Use them while the
 * game runs, by name: `managers.SceneMgr.inst.activeEnv`. `enter/fillManagers.ts` declares and
 * fills this record when the game starts; tests fill in only what they need.
 */
export interface Managers {}

export const managers = lateRecord<Managers>('managers', ['BagRef', 'ScreenAdapter']);
