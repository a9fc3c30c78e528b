import type { SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import type { Entity } from '../../framework/ecs/Entity';

/**
 * For lists whose rows wait for data from the server. A node is reused for other entries meanwhile, so only the
 * newest request may write to it.
 */
export class RowFills {
  private readonly rows = new WeakMap<SceneNode, Newest>();

  constructor(private readonly owner: Entity) {}

  begin(row: SceneNode): () => boolean {
    const known = this.rows.get(row) ?? new Newest(this.owner);
    this.rows.set(row, known);
    return known.begin();
  }
}
