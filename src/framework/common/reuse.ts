import type { SceneNode } from '../../engine';
import { managers } from '../managers';

/** The part of a screen's logic that these helpers need. */
export interface EntityLike {
  /** True once closing has begun. */
  readonly destroyed?: boolean;
  readonly children?: readonly EntityLike[];
  setActive(on: boolean): void;
}

/**
 * Shows the first `count` children and hides the others. For one that is missing, `create` makes a node and puts it
 * below the parent.
 */
export function recoverUseNode(
  parent: SceneNode,
  count: number,
  onItem?: ((node: SceneNode, index: number) => void) | null,
  create?: (index: number) => SceneNode | null | undefined,
): void {
  for (const spare of parent.children.slice(count)) spare.active = false;
  for (let i = 0; i < count; i++) {
    const node = parent.children[i] ?? create?.(i);
    if (!node) continue;
    node.active = true;
    onItem?.(node, i);
  }
}

/** For `recoverUseNode`: makes copies of the first child. */
export const copyFirst = (parent: SceneNode) => (): SceneNode | null => {
  const copy = parent.children[0]?.copy() ?? null;
  if (copy) parent.addChild(copy);
  return copy;
};

/** Like `recoverUseNode`, for the child entities of a screen. Stops when the screen closes or the scene changes. */
export async function recoverUseEntity<E extends EntityLike>(
  parent: EntityLike & { readonly children?: readonly E[] },
  count: number,
  onItem?: ((entity: E, index: number) => void) | null,
  create?: (index: number) => Promise<E | null | undefined> | E | null | undefined,
): Promise<void> {
  const isLeaving = () => parent.destroyed || !managers.SceneMgr.inst.activeEnv;
  for (const spare of parent.children?.slice(count) ?? []) spare.setActive(false);
  for (let i = 0; i < count; i++) {
    if (isLeaving()) return;
    const entity = parent.children?.[i] ?? (await create?.(i));
    if (isLeaving()) return;
    if (!entity) continue;
    entity.setActive(true);
    onItem?.(entity, i);
  }
}
