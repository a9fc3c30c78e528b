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

/** The picture of a node: a node has one at most. Whoever draws reads it after a change. */
@component('Renderable', { single: true })
export abstract class Renderable extends Component {
  /** Multiplied with the picture. */
  @watched color = Color.WHITE;
  /** Draws this picture its own way. */
  @watched material: Material | null = null;

  /** True: it is drawn when the `order` of a picture further up names it, not in its place in the tree. */
  waits = false;

  private shownMaterial: Material | null = null;
  private copiedMaterial: Material | null = null;

  constructor() {
    super();
    this.node.picture = this;
    if (!this.node.hasSize) this.node.setSize(0, 0);
    this.node.mark(PICTURE);
  }

  /** Its material as one that no other picture shows, so that its values can be changed for this picture alone. */
  get ownMaterial(): Material | null {
    if (this.material !== this.copiedMaterial)
      this.material = this.copiedMaterial = this.material?.copy() ?? null;
    return this.material;
  }

  /** The pictures that wait below, as they are drawn once the tree below is done. Call `changed` when it is another one. */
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

  /** The node got another size or anchor. */
  sizeChanged(): void {}

  /** Call it after every change of what this draws. */
  changed(field?: string): void {
    this.node.mark(field === 'material' ? PICTURE : LOOK);
    if (field === 'material') this.follow(this.material);
  }

  /** Hears of the material's changes, but does not live on in a shared one. */
  private follow(material: Material | null): void {
    this.shownMaterial?.users.delete(this);
    this.shownMaterial = material;
    material?.users.add(this);
    this.life.atEnd = material && (() => material.users.delete(this));
  }
}
