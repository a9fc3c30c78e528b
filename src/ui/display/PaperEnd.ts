import { component, type List, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    PaperEnd: PaperEnd;
  }
}

/** Below the last row. */
const MARGIN = 24;

/** On a sheet with a list: few rows lie on a short paper, so that what is behind the sheet stays in sight. */
@component('PaperEnd')
export class PaperEnd extends BaseComponent {
  /** Held at the upper edge of the sheet. */
  paper!: SceneNode;
  list!: List;
  /** How far a long paper reaches beyond the sheet. */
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
