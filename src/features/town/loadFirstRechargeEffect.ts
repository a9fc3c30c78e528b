import { Prefab, type SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';

const EFFECT = `${PathDefine.animCell.head}/shouchong_tx/shouchong_tx`;
/** Nodes that have the effect already, or for which it is loading. */
const lit = new WeakSet<SceneNode>();

/** Adds the light effect of the first recharge to a node, once. */
export async function loadFirstRechargeEffect(owner: Entity, parent: SceneNode): Promise<void> {
  if (lit.has(parent)) return;
  lit.add(parent);
  const prefab = await LOAD_TO_USER(owner, EFFECT, Prefab);
  if (prefab && parent.valid) parent.addChild(prefab.instantiate());
}
