import type { Batcher, RenderGroup } from 'pixi.js';
import type { Mover, SceneNode } from '../scene/SceneNode';
import type { Piece } from './Piece';
import { findPlace } from './place';
import { placeQuad } from './placeQuad';
import { matrixBelow, View } from './View';

/** Numbers per rectangle: its four sides, the width at which it is sharp, and where its corners lie in the buffer. */
const ROW = 6;

/**
 * Nodes that show nothing but one rectangle: most of what moves. They are moved directly in the buffer that the
 * graphics card reads. Their numbers are stored together here, because looking them up in views and pieces, spread
 * over the memory, takes longer than the calculation itself.
 */
export class LoneQuads implements Mover {
  private nodes: (SceneNode | null)[] = [];
  private rows = new Float64Array(16 * ROW);
  private count = 0;
  private group: RenderGroup | null = null;

  constructor(private readonly batcher: Batcher) {}

  /** Called when the renderer collects everything it draws again. */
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

  /** Called when the piece was drawn again. */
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
    // The node has just got another parent.
    if (parent === null) return false;
    findPlace(node, matrixBelow(parent));
    const row = moverIndex * ROW;
    node.strayed = true;
    batcher.dirty = true;
    const isBlurred = placeQuad(
      batcher.attributeBuffer.float32View,
      rows[row + 5],
      rows[row],
      rows[row + 1],
      rows[row + 2],
      rows[row + 3],
      rows[row + 4],
    );
    if (isBlurred) View.blurred.add(node.view as View);
    return true;
  }
}
