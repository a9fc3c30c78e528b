import type { Asset, AssetType } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { LOG } from '../../base/LOG';
import { getObjectClassNameSign } from '../ecs/classSigns';
import { getCtorCCClassName } from '../ecs/engineClassNames';
import { logError } from '../ecs/ecsLog';
import { IS_ENTITY_NULL_OR_DESTROY } from '../ecs/isGone';
import type { LoadOwner } from '../managers';
import { LoadMgr } from './LoadMgr';
import { LoadUtils } from './LoadUtils';

/*
 * Screens and components hold the assets that they load until they are closed. Each owner has a
 * list of its assets, and holds each of them only once, however often it asks for them.
 */

type OwnedAsset = NonNullable<LoadOwner['resInfoArr']>[number];

/** A screen that shows how far loading has come. */
export interface LoadingProgress {
  readonly destroyed: boolean;
  onLoading(progress: number, total: number, path: string, type: AssetType): void;
}

/** Whether the owner may not load anything: it was released, or there is no owner. */
export function IS_LOADUSER_INTERRUPT(owner: LoadOwner | null | undefined): boolean {
  return owner?.loadInterruptSign ?? true;
}

export function IS_ASSET_IN_USER(owner: LoadOwner, path: string, type: AssetType): boolean {
  return find(owner, path, type) !== undefined;
}

/** Adds an asset to those that the owner's next `LOADUSER` loads. */
export function ADD_ASSET_TO_USER(owner: LoadOwner, path: string, type: AssetType, warn = true): void {
  const list = (owner.resInfoArr ??= []);
  if (IS_ASSET_IN_USER(owner, path, type)) {
    const name = getCtorCCClassName(type);
    if (warn) LOG.W('LoadUser', `${getObjectClassNameSign(owner)}已存在${path}::${name}`);
    return;
  }
  // Bundles come first in the list.
  const rest = type === Bundle ? list.findIndex((info) => info.type !== Bundle) : -1;
  list.splice(rest < 0 ? list.length : rest, 0, { path, type });
}

/** Loads everything on the owner's list. Returns false when anything failed or the owner was closed meanwhile. */
export async function LOADUSER(owner: LoadOwner, loading?: LoadingProgress | null): Promise<boolean> {
  const infos = [...(owner.resInfoArr ?? [])];
  if (infos.length === 0) return true;
  if (IS_LOADUSER_INTERRUPT(owner)) return false;
  const loads = (owner.resLoadingMap ??= new Map<string, Promise<unknown>>());
  const underWay = infos.flatMap((info) => loads.get(keyOf(info)) ?? []);
  const missing = infos.filter((info) => !info.held && !loads.has(keyOf(info)));
  const total = infos.length;
  let progress = total - missing.length;

  const load = LoadMgr.inst.loadAry(missing, (path, type, loaded) => {
    if (loaded) take(owner, path, type);
    showProgress(loading, ++progress, total, path, type);
  });
  for (const info of missing) loads.set(keyOf(info), load);
  await Promise.all([load, ...underWay]);
  for (const info of missing) {
    loads.delete(keyOf(info));
    info.held ??= false;
  }
  return infos.every(({ held }) => held);
}

/** Takes references to everything on the owner's list. Returns false when anything is not loaded yet. */
export function LOADSYNCUSER(owner: LoadOwner): boolean {
  const infos = owner.resInfoArr ?? [];
  if (infos.length > 0 && IS_LOADUSER_INTERRUPT(owner)) return false;
  return infos.every((info) => {
    info.held ||= LoadMgr.inst.loadSync(info.path, info.type) !== null && LoadMgr.inst;
    return info.held;
  });
}

/** Loads one asset, which the owner then holds. Returns null when that failed or the owner was closed meanwhile. */
export async function LOAD_TO_USER<T extends Asset>(
  owner: LoadOwner | null | undefined,
  path: string,
  type: AssetType<T>,
): Promise<T | null> {
  if (!owner || IS_LOADUSER_INTERRUPT(owner)) return null;
  // An asset whose load has failed is tried again.
  const info = find(owner, path, type);
  if (info && info.held !== false) return LoadMgr.inst.get(path, type);
  const loads = (owner.resLoadingMap ??= new Map<string, Promise<unknown>>());
  const key = LoadUtils.genKey(path, type);
  const load = loads.get(key) ?? loadOne(owner, path, type).finally(() => loads.delete(key));
  loads.set(key, load);
  await load;
  return IS_LOADUSER_INTERRUPT(owner) ? null : LoadMgr.inst.get(path, type);
}

/** Ends an owner: releases all its assets, the last one first. Those still loading are released when they arrive. */
export function UNLOADUSER(owner: LoadOwner): void {
  owner.loadInterruptSign = true;
  for (const info of [...(owner.resInfoArr ?? [])].reverse()) giveBack(info);
}

/** Releases one asset of the owner. */
export function UNLOAD_TO_USER(owner: LoadOwner, path: string, type: AssetType): void {
  const info = IS_LOADUSER_INTERRUPT(owner) ? undefined : find(owner, path, type);
  if (info === undefined) return;
  owner.resInfoArr!.splice(owner.resInfoArr!.indexOf(info), 1);
  giveBack(info);
}

/** Shows the progress on the loading screen. Errors there must not stop the load. */
function showProgress(
  screen: LoadingProgress | null | undefined,
  ...what: Parameters<LoadingProgress['onLoading']>
): void {
  try {
    if (!IS_ENTITY_NULL_OR_DESTROY(screen)) screen.onLoading(...what);
  } catch (error) {
    logError(error);
  }
}

const keyOf = ({ path, type }: OwnedAsset): string => LoadUtils.genKey(path, type);

function find(owner: LoadOwner, path: string, type: AssetType): OwnedAsset | undefined {
  return owner.resInfoArr?.find((info) => info.path === path && info.type === type);
}

async function loadOne(owner: LoadOwner, path: string, type: AssetType): Promise<void> {
  if ((await LoadMgr.inst.load(path, type)) === null) return;
  if (!IS_LOADUSER_INTERRUPT(owner)) ADD_ASSET_TO_USER(owner, path, type, false);
  take(owner, path, type);
}

/** Gives a new reference to the owner, or releases it when the owner was closed or no longer wants the asset. */
function take(owner: LoadOwner, path: string, type: AssetType): void {
  const info = find(owner, path, type);
  if (info && !info.held && !IS_LOADUSER_INTERRUPT(owner)) info.held = LoadMgr.inst;
  else LoadMgr.inst.unLoad(path, type);
}

/** An owner may end after a restart. Then its assets are already freed, and the next game's must stay. */
function giveBack(info: OwnedAsset): void {
  if (info.held === LoadMgr.inst) LoadMgr.inst.unLoad(info.path, info.type);
  info.held = false;
}
