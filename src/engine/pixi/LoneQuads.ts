import type { Batcher, RenderGroup } from 'pixi.js';
import type { Mover, SceneNode } from '../scene/SceneNode';
import type { Piece } from './Piece';
import { findPlace } from './place';
import { placeQuad } from './placeQuad';
import { matrixBelow, View } from './View';

/** Numbers a rectangle: its sides, the width at which it is sharp, and where its corners lie in the buffer. */
const ROW = 6;

/**
 * Rectangles that are all there is on their nodes: most of what moves. They are moved right in the buffer that the
 * graphics card reads. Their numbers lie beside each other here, since to look them up in views and pieces, which lie
 * anywhere in memory, takes longer than to reckon with them.
 */
export class LoneQuads implements Mover {
  private nodes: (SceneNode | null)[] = [];
  private rows = new Float64Array(16 * ROW);
  private count = 0;
  private group: RenderGroup | null = null;

  constructor(private readonly batcher: Batcher) {}

  /** The renderer collects anew what it draws. */
  clear(): void {
    this.nodes.fill(null, 0, this.count);
    this.count = 0;
  }

  add({ node, parentRenderGroup }: View, piece: Piece): void {
    const { rows, count } = this;
    if (count * ROW === rows.length) {
      this.rows = new Float64Array(2 * rows.length);
      this.rows.set(rows);
    }
    this.group = parentRenderGroup;
    this.nodes[count] = node;
    node.mover = this;
    node.moverIndex = count;
    this.count++;
    this.update(node, piece);
  }

  /** The piece was drawn anew. */
  update(node: SceneNode, { left, top, right, bottom, sharpAt, _attributeStart }: Piece): void {
    const { rows } = this;
    if (this.nodes[node.moverIndex] !== node) return;
    const row = node.moverIndex * ROW;
    rows[row] = left;
    rows[row + 1] = top;
    rows[row + 2] = right;
    rows[row + 3] = bottom;
    rows[row + 4] = sharpAt;
    rows[row + 5] = _attributeStart;
  }

  move(node: SceneNode): boolean {
    const { batcher, rows } = this;
    const { moverIndex } = node;
    if (this.nodes[moverIndex] !== node || this.group!.structureDidChange) return false;
    const parent = (node.parent?.view ?? null) as View | null;
    // It has just come to hang elsewhere.
    if (parent === null) return false;
    findPlace(node, matrixBelow(parent));
    const row = moverIndex * ROW;
    node.strayed = true;
    batcher.dirty = true;
    const isBlurred = placeQuad(
      batcher.attributeBuffer.float32View,
      rows[row + 5]!,
      rows[row]!,
      rows[row + 1]!,
      rows[row + 2]!,
      rows[row + 3]!,
      rows[row + 4]!,
    );
    if (isBlurred) View.blurred.add(node.view as View);
    return true;
  }
}
