import {
  Container,
  Matrix,
  type InstructionSet,
  type Renderer,
  type RenderLayer,
  type Texture,
} from 'pixi.js';
import type { SceneNode } from '../scene/SceneNode';
import { Piece } from './Piece';
import { findPlace, writePlace } from './place';
import type { PiecePipe } from './PiecePipe';
import type { ShaderDrawing } from './ShaderDrawing';
import type { Strip } from './TextStrips';

const HERE = new Matrix();

/** The one object that PixiJS has for a node. It asks the node for its place when it needs it. */
export class View extends Container {
  /** Those whose texts were last drawn for a smaller size. */
  static readonly blurred = new Set<View>();

  override readonly renderPipeId = 'pieces';
  /** What the node draws itself, from back to front. */
  pieces: Piece[] = [];
  /** Cuts off what the node and all below it draw. */
  cover: Piece | null = null;
  /** Draws the pieces its own way. */
  drawing: ShaderDrawing | null = null;
  /** Its texts. */
  strips: Strip[] = [];
  /** Pixels for one unit for which they were drawn. */
  textScale = 0;
  /** Its own picture, of a drawing made of lines. */
  canvas: Texture | null = null;
  /** What changed on the node while nobody saw it. */
  missed = 0;
  /** The renderer has its pieces: there are some, on a layer that is drawn. */
  isDrawn = false;
  /** Nothing hangs on its place but such pieces. */
  movesAlone = false;
  /** The pieces no longer fit where the renderer put them. */
  reshaped = false;

  private drawn = 0;

  constructor(readonly node: SceneNode) {
    super();
  }

  override updateLocalTransform(): void {
    this.node.strayed = false;
    findPlace(this.node, HERE);
    writePlace(this.localTransform);
  }

  override collectRenderablesSimple(set: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    const { pieces } = renderer.renderPipes as unknown as { pieces: PiecePipe };
    const { picture } = this.node;
    if (!picture?.waits) pieces.addRenderable(this, set);
    this.didViewUpdate = false;
    const { children } = this;
    for (let i = 0; i < children.length; i++) children[i]!.collectRenderables(set, renderer, layer);
    const order = picture?.order;
    if (order) for (const { node } of order) if (node.view) pieces.addRenderable(node.view as View, set);
  }

  /** What fades its pieces, 0 to 1. A layer drawn apart has its own opacity applied to all of it. */
  get ownOpacity(): number {
    return this.renderGroup === null ? this.groupAlpha : 1;
  }

  /** Its node has another place. */
  moved(): void {
    if (this.didChange) return;
    const { parentRenderGroup } = this;
    const isSettled = !this.didViewUpdate && parentRenderGroup?.structureDidChange === false;
    if (this.movesAlone && isSettled && !this.parent!.didChange) {
      this.moveAlone();
      return;
    }
    this.didChange = true;
    parentRenderGroup?.onChildUpdate(this);
  }

  /**
   * What PixiJS would do with it later, without its lists: most of what moves is such a view. It works out the local
   * transform whenever it needs it.
   */
  private moveAlone(): void {
    const { pieces } = this;
    this.place();
    for (let i = 0; i < pieces.length; i++) pieces[i]!._batcher.updateElement(pieces[i]!);
  }

  private place(): void {
    this.node.strayed = false;
    findPlace(this.node, matrixBelow(this.parent!));
    writePlace(this.relativeGroupTransform);
  }

  /** Catches up with its node after the mover, before anything but the mover needs its place. */
  settle(): void {
    if (this.node.strayed && this.parent !== null) this.place();
  }

  /** Has the renderer collect its pieces anew. */
  reshape(): void {
    this.reshaped = true;
    this.redraw();
  }

  /** Its node is gone. */
  release(): void {
    this.drawing?.destroy();
    this.canvas?.destroy(true);
    this.node.view = null;
    this.node.mover = null;
    if (this.renderGroup === null) return;
    // The next busy layer takes over its buffers.
    this.removeFromParent();
    this.removeChildren();
    this.disableRenderGroup();
  }

  // Drawing anew: `beginPieces`, `nextPiece` for each, `endPieces`.

  beginPieces(): void {
    this.drawn = 0;
  }

  /** All of them stay as they are, instead of any `nextPiece`. */
  keepPieces(): void {
    this.drawn = this.pieces.length;
  }

  /** Takes the piece of the last time where there is one, as most changes keep the number of pieces. */
  nextPiece(texture: Texture): Piece {
    let piece = this.pieces[this.drawn++];
    if (piece === undefined) {
      piece = new Piece(this, texture);
      this.pieces.push(piece);
      this.reshaped = true;
    }
    piece.start(texture);
    return piece;
  }

  endPieces(): void {
    if (this.pieces.length > this.drawn) {
      this.pieces.length = this.drawn;
      this.reshaped = true;
    }
    this.redraw();
  }

  /** Has the renderer read the pieces again. */
  redraw(): void {
    if (this.didViewUpdate) return;
    this.didViewUpdate = true;
    (this.renderGroup ?? this.parentRenderGroup)?.onChildViewUpdate(this);
  }
}

/** Leads from the space of what hangs below to that of the renderer. */
export function matrixBelow({ renderGroup, relativeGroupTransform }: Container): Matrix {
  return renderGroup ? HERE : relativeGroupTransform;
}
