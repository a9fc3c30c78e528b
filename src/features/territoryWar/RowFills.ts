import type { SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import type { Entity } from '../../framework/ecs/Entity';

/**
 * Rows of a list that wait for the server: their nodes show one entry after the other, and only the newest one may still be
 * written.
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
