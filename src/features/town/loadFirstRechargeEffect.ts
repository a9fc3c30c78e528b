import { Prefab, type SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';

const EFFECT = `${PathDefine.animCell.head}/shouchong_tx/shouchong_tx`;
/** Those that have it, or soon will. */
const lit = new WeakSet<SceneNode>();

/** Puts the light of the first recharge below a node, once. */
export async function loadFirstRechargeEffect(owner: Entity, parent: SceneNode): Promise<void> {
  if (lit.has(parent)) return;
  lit.add(parent);
  const prefab = await LOAD_TO_USER(owner, EFFECT, Prefab);
  if (prefab && parent.valid) parent.addChild(prefab.instantiate());
}
