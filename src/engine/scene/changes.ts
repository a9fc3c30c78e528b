import type { SceneNode } from './SceneNode';

// Flags for what changed on a node since it was last drawn.
export const PLACE = 1; // position, angle, scale
export const SIZE = 2; // width, height, anchor
export const OPACITY = 4;
export const LOOK = 8; // anything about its picture: frame, text, colour, drawn lines, material
export const PICTURE = 16; // the node got another kind of picture or mask, or lost it
export const CHILDREN = 32; // children, their order, or the active flag of one
export const LAYER = 64;
export const GONE = 128; // destroyed

/**
 * The nodes that changed since the last drawing, each once. Code that draws walks the first `count` entries, sets
 * each node's `changed` to 0 and then the count to 0. `list` is never shortened, because that is faster.
 */
export const changes: { readonly list: (SceneNode | null)[]; count: number } = { list: [], count: 0 };

/** Replaces the drawing in frames without a screen. */
export function forgetChanges(): void {
  const { list, count } = changes;
  for (let i = 0; i < count; i++) {
    list[i]!.changed = 0;
    list[i] = null;
  }
  changes.count = 0;
}

/** Called after a drawing that failed: nodes that it did not reach wait for the next one. */
export function keepUndrawn(): void {
  const { list, count } = changes;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const node = list[i];
    list[i] = null;
    if (node !== null) list[kept++] = node;
  }
  changes.count = kept;
}
