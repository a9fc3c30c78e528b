import { component, type List, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    PaperEnd: PaperEnd;
  }
}

/** Space below the last row. */
const MARGIN = 24;

/**
 * On a panel with a list: shortens the paper behind the rows if there are only a few, so that the screen behind the
 * panel stays visible.
 */
@component('PaperEnd')
export class PaperEnd extends BaseComponent {
  /** The paper, attached to the upper edge of the panel. */
  paper!: SceneNode;
  list!: List;
  /** How far a full-length paper extends below the panel. */
  beyond = 0;

  override onEnable(): void {
    this.node.on('size-changed', this.fit, this);
    this.list.node.on('size-changed', this.fit, this);
    this.list.content.on('size-changed', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    for (const node of [this.node, this.list.node, this.list.content]) node.offReceiver(this);
  }

  private fit(): void {
    const { paper, list, node } = this;
    const full = node.height + this.beyond;
    const top = node.height / 2 - list.node.y - list.node.height / 2;
    const needed = top + list.content.height + MARGIN;
    paper.setSize(paper.width, list.numItems > 0 ? Math.min(full, needed) : full);
  }
}
