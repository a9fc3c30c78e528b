import { NodePool, type PoseCache, type SceneNode } from '../../engine';
import type { DuelBaseNode } from './DuelBaseNode';

/** Nodes that battles can reuse, by key, and the number of nodes on the screen for each key */
export class DuelNodePool {
  /** 0 while a battle is shown. */
  static pve_skel_state = -1;
  /** The poses that figures share; the battle screen clears them when it closes. */
  static pve_skel_data: PoseCache | null = null;
  static readonly view_pool_ = new Map<string, NodePool>();
  static readonly view_pool_obj_number = new Map<string, number>();

  static add_number(key: string): void {
    const { view_pool_obj_number: numbers } = DuelNodePool;
    numbers.set(key, (numbers.get(key) ?? 0) + 1);
  }

  static delete_number(key: string): void {
    const { view_pool_obj_number: numbers } = DuelNodePool;
    numbers.set(key, Math.max((numbers.get(key) ?? 0) - 1, 0));
  }

  /** Creates the pool if there is none, and begins to count anew. */
  static add_pool(key: string): void {
    const { view_pool_: pools, view_pool_obj_number: numbers } = DuelNodePool;
    if (!pools.has(key)) pools.set(key, new NodePool());
    numbers.set(key, 0);
  }

  static get_pool(key: string): NodePool | null {
    return DuelNodePool.view_pool_.get(key) ?? null;
  }

  /** Removes the node from the screen and keeps it in the pool. */
  static add_obj_to_pool(key: string, node: SceneNode): void {
    if (!DuelNodePool.get_pool(key)) DuelNodePool.add_pool(key);
    DuelNodePool.get_pool(key)!.put(node);
  }

  static get_obj_to_pool(key: string): SceneNode | null {
    return DuelNodePool.get_pool(key)?.get() ?? null;
  }

  /** Returns a node from the pool, or a new one if the pool is empty. */
  static take<T extends DuelBaseNode>(key: string, make: () => T): T {
    return (DuelNodePool.get_obj_to_pool(key) as T | null) ?? make();
  }

  static clear_obj_to_pool(key: string): void {
    DuelNodePool.get_pool(key)?.clear();
  }

  /** Called when the battle is over */
  static clear_all_pool(): void {
    for (const pool of DuelNodePool.view_pool_.values()) pool.clear();
    DuelNodePool.view_pool_obj_number.clear();
  }
}
