import type { SceneNode } from './SceneNode';

// What changed on a node since it was last drawn.
export const PLACE = 1; // position, angle, scale
export const SIZE = 2; // width, height, anchor
export const OPACITY = 4;
export const LOOK = 8; // anything of its picture: frame, text, colour, drawn lines, material
export const PICTURE = 16; // it got another kind of picture or mask, or lost it
export const CHILDREN = 32; // children, their order, or the active flag of one
export const LAYER = 64;
export const GONE = 128; // destroyed

/**
 * The nodes that changed since the last drawing, each once. Whoever draws walks the first `count` entries,
 * sets each node's `changed` to 0 and the count to 0; `list` is never shortened, which is the faster way.
 */
export const changes: { readonly list: (SceneNode | null)[]; count: number } = { list: [], count: 0 };

/** What a frame without a screen does instead of drawing. */
export function forgetChanges(): void {
  const { list, count } = changes;
  for (let i = 0; i < count; i++) {
    list[i]!.changed = 0;
    list[i] = null;
  }
  changes.count = 0;
}

/** After a drawing that broke off: the nodes that it did not reach wait for the next one. */
export function keepUndrawn(): void {
  const { list, count } = changes;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const node = list[i]!;
    list[i] = null;
    if (node !== null) list[kept++] = node;
  }
  changes.count = kept;
}
