import { Color } from '../math/Color';
import { LOOK } from '../scene/changes';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';

declare global {
  interface Components {
    LabelEffect: LabelEffect;
  }
}

/** A base for effects that are drawn around the letters of the label on the same node. */
@component('LabelEffect', { requires: 'Label' })
export abstract class LabelEffect extends Component {
  @watched color = Color.BLACK;

  changed(): void {
    this.node.mark(LOOK);
  }

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.changed();
  }
}
