import type { SpriteFrame } from '../assets/SpriteFrame';
import { PICTURE } from '../scene/changes';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';

declare global {
  interface Components {
    Mask: Mask;
  }
}

/** Shows what lies below the node only inside the node's rectangle, or where `frame` is opaque. */
@component('Mask', { single: true })
export class Mask extends Component {
  /** A picture, stretched to the node; null means the whole rectangle. */
  @watched frame: SpriteFrame | null = null;

  constructor() {
    super();
    this.node.mask = this;
    this.changed();
  }

  changed(): void {
    this.node.mark(PICTURE);
  }

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.changed();
  }
}
