import type { Material } from '../assets/Material';
import { Color } from '../math/Color';
import { LOOK, PICTURE } from '../scene/changes';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';

declare global {
  interface Components {
    Renderable: Renderable;
  }
}

/** The picture of a node; a node has at most one. Drawing code reads it after a change. */
@component('Renderable', { single: true })
export abstract class Renderable extends Component {
  /** Multiplied with the colours of the picture. */
  @watched color = Color.WHITE;
  /** Draws the picture with a shader of its own; null means the normal way. */
  @watched material: Material | null = null;

  /** True: the picture is not drawn in its place in the tree, but where a picture further up names it in `order`. */
  waits = false;

  private shownMaterial: Material | null = null;
  private copiedMaterial: Material | null = null;

  constructor() {
    super();
    this.node.picture = this;
    if (!this.node.hasSize) this.node.setSize(0, 0);
    this.node.mark(PICTURE);
  }

  /** A copy of the material for this picture only, so that its values can change without affecting others. */
  get ownMaterial(): Material | null {
    if (this.material !== this.copiedMaterial)
      this.material = this.copiedMaterial = this.material?.copy() ?? null;
    return this.material;
  }

  /**
   * The pictures below that have `waits` set, in drawing order; they are drawn after the tree below this node. Call
   * `changed` when the order changes.
   */
  get order(): readonly Renderable[] | null {
    return null;
  }

  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(on: boolean) {
    super.enabled = on;
    this.node.mark(LOOK);
  }

  /** Called when the node got another size or anchor. */
  sizeChanged(): void {}

  /** Call this after every change of what is drawn. */
  changed(field?: string): void {
    this.node.mark(field === 'material' ? PICTURE : LOOK);
    if (field === 'material') this.follow(this.material);
  }

  /** Listens to the material's changes until this component ends: a shared material must not keep it in memory. */
  private follow(material: Material | null): void {
    this.shownMaterial?.users.delete(this);
    this.shownMaterial = material;
    material?.users.add(this);
    this.life.atEnd = material && (() => material.users.delete(this));
  }
}
