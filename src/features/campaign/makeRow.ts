import { Prefab, type SceneNode } from '../../engine';
import { LoadMgr } from '../../framework/loader/LoadMgr';

/** Adds a copy of a prefab to a node. Returns null if the prefab has not been loaded. */
export function makeRow(path: string, parent: SceneNode): SceneNode | null {
  const row = LoadMgr.inst.get(path, Prefab)?.instantiate() ?? null;
  if (row) parent.addChild(row);
  return row;
}
