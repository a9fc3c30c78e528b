import { ClipPlayer, isValid, Prefab, type SceneNode } from '../../engine';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { effectPath } from '../battleResources';
import { AudioComp } from '../../ui/sound/AudioComp';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import type { Point } from '../engine/defs/rows';
import { DuelNodePool } from './DuelNodePool';

/* Effects are numerous, so their nodes are reused. The pool knows them by the name of their prefab. */

/** Takes an effect from the pool or creates it from its prefab; null if the prefab is not loaded. */
export function takeEffect(name: string, path = effectPath(name)): SceneNode | null {
  const known = DuelNodePool.get_obj_to_pool(name);
  // A new node plays its sound by itself when it is first shown.
  known?.getComponent(AudioComp)?.playAgain();
  return known ?? LoadMgr.inst.get(path, Prefab)?.instantiate() ?? null;
}

export function giveBackEffect(name: string, node: SceneNode): void {
  if (!isValid(node)) return;
  node.angle = 0;
  DuelNodePool.add_obj_to_pool(name, node);
}

/** Plays an effect at the battle speed. Resolves at its end, or at once if the effect loops. */
export async function playEffect(node: SceneNode, speed = 1): Promise<void> {
  const player = node.getComponent(ClipPlayer);
  if (!player) return;
  player.play();
  const state = player.state();
  if (state) state.speed = (speed || 1) * DuelTimeScale;
  if (state?.wrap === undefined) await player.done;
}

/** Shows an effect that belongs to no cast. */
export async function showEffect(
  name: string,
  layer: SceneNode,
  [x, y]: Point,
  scale: number,
): Promise<void> {
  const node = takeEffect(name);
  if (!node) return;
  node.setPosition(x, y);
  node.setScale(scale);
  layer.addChild(node);
  await playEffect(node);
  giveBackEffect(name, node);
}
