import type { Component } from './Component';
import { EventHandler } from './EventHandler';
import { type ComponentClass, infoOf } from './registry';
import type { SceneNode } from './SceneNode';

/** Maps nodes and components to their copies. */
type Twins = Map<unknown, unknown>;

/**
 * Copies a live node with everything below it. Components take over the current values of their watched fields, of
 * those that their prefab set and of those that their class lists as `copies`; listeners and other state are not
 * copied.
 */
export function copyNode(source: SceneNode): SceneNode {
  const twins: Twins = new Map();
  const copy = copyTree(source, twins);
  for (const [original, twin] of twins) {
    if ('life' in (original as object)) copyFields(original as Component, twin as Component, twins);
  }
  return copy;
}

function copyTree(source: SceneNode, twins: Twins): SceneNode {
  const copy = new (source.constructor as new (name: string) => SceneNode)(source.name);
  twins.set(source, copy);
  copy.active = source.active;
  copy.setPosition(source.x, source.y, source.z);
  copy.setScale(source.scaleX, source.scaleY);
  copy.angle = source.angle;
  copy.setAnchor(source.anchorX, source.anchorY);
  if (source.hasSize) copy.setSize(source.width, source.height);
  copy.opacity = source.opacity;
  copy.layer = source.layer;
  for (const component of source.components) {
    twins.set(component, copy.makeComponent(component.constructor as ComponentClass));
  }
  for (const child of source.children) copy.addChild(copyTree(child, twins));
  return copy;
}

function copyFields(source: Component, copy: Component, twins: Twins): void {
  copy.life.given = source.life.given;
  copy.enabled = source.enabled;
  const from = source as unknown as Record<string, unknown>;
  const to = copy as unknown as Record<string, unknown>;
  const fields = new Set([...infoOf(source.constructor).copies, ...(source.life.given ?? [])]);
  for (const field of fields) to[field] = copyValue(from[field], twins);
}

/** Nodes and components of the copied tree become their copies; assets and other objects are shared. */
function copyValue(value: unknown, twins: Twins): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map((item) => copyValue(item, twins));
  if (value instanceof EventHandler) {
    const target = (twins.get(value.target) ?? value.target) as SceneNode | null;
    return new EventHandler(target, value.component, value.method, value.data);
  }
  if (Object.getPrototypeOf(value) !== Object.prototype) return twins.get(value) ?? value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, copyValue(item, twins)]));
}
