import type { NodeFields, SceneNode } from '../../src/engine';
import { type AnyHandle, Handle } from './Handle';
import { NodeSource } from './NodeSource';

/** Creates a node with its children; the last child is drawn on top. */
export function node(fields: NodeFields = {}, children: readonly AnyHandle[] = []): Handle<SceneNode> {
  return new Handle<SceneNode>(new NodeSource({ ...fields })).add(...children);
}
