import { isValid, type SceneNode } from '../../engine';
import { getCanvasSize, getUINode } from '../common/uiNodes';
import type { Entity } from './Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';

/** Name of the child node for everything that systems draw behind a screen's own content. */
const SYS = 'SYS';

type MaybeEntity = Entity | null | undefined;

/**
 * Returns the system's node of this name, and makes it if it is missing. Without `size` it is as large as the canvas.
 */
export function ADD_TO_SYSNODE(
  entity: MaybeEntity,
  name: string,
  size?: { width: number; height: number } | null,
): SceneNode | null {
  const root = rootOf(entity);
  if (root === null) return null;
  const sys = root.find(SYS) ?? sized(SYS, getCanvasSize());
  if (sys.parent === null) root.insertChild(sys, 0);
  const there = sys.find(name);
  if (there !== null) return there;
  const made = sized(name, size ?? getCanvasSize());
  sys.addChild(made);
  return made;
}

export function GET_FROM_SYSNODE(entity: MaybeEntity, name: string): SceneNode | null {
  return rootOf(entity)?.find(SYS)?.find(name) ?? null;
}

export function ENTITY_HAS_SYSNODE(entity: MaybeEntity): boolean {
  return isValid(entity?.node) && entity.node.find(SYS) !== null;
}

function rootOf(entity: MaybeEntity): SceneNode | null {
  if (IS_ENTITY_NULL_OR_DESTROY(entity) || !isValid(entity.node) || entity.node.destroying) return null;
  return entity.node;
}

function sized(name: string, { width, height }: { width: number; height: number }): SceneNode {
  const node = getUINode(name);
  node.setSize(width, height);
  return node;
}
