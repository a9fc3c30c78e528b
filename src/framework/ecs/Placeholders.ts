import { isValid, type SceneNode } from '../../engine';
import { getUINode } from '../common/uiNodes';
import type { Entity } from './Entity';

/** Hidden nodes that hold the places of loading entities, so that screens are drawn in the order of their requests. */
export class Placeholders {
  private held = new Map<Entity, SceneNode>();
  private spare: SceneNode[] = [];

  take(entity: Entity): SceneNode {
    this.free(entity);
    const node = this.spare.pop() ?? getUINode('');
    node.name = `tmp_${entity.csSign}`;
    node.active = false;
    this.held.set(entity, node);
    return node;
  }

  of(entity: Entity): SceneNode | undefined {
    return this.held.get(entity);
  }

  free(entity: Entity): void {
    const node = this.held.get(entity);
    this.held.delete(entity);
    // The placeholder was destroyed together with the node above it.
    if (!isValid(node)) return;
    node.detach();
    this.spare.push(node);
  }

  clear(): void {
    for (const node of [...this.held.values(), ...this.spare]) node.destroy();
    this.held.clear();
    this.spare = [];
  }
}
