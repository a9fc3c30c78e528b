import { Prefab, type SceneNode } from '../../engine';
import { LoadMgr } from '../../framework/loader/LoadMgr';

/** Puts a copy of a prefab that is loaded already below a node. */
export function makeRow(path: string, parent: SceneNode): SceneNode | null {
  const row = LoadMgr.inst.get(path, Prefab)?.instantiate() ?? null;
  if (row) parent.addChild(row);
  return row;
}
