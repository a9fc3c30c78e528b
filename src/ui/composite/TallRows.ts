import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    TallRows: TallRows;
  }
}

interface Place {
  node: SceneNode;
  y: number;
  height: number;
  row: number;
}

/** On a screen whose content stands in fixed rows: on taller screens each row takes its part of the height that is won. */
@component('TallRows')
export class TallRows extends BaseComponent {
  /** What stands at the same height is one row. */
  things: SceneNode[] = [];
  /** The height of this node for which they were placed. */
  startHgt = 0;
  /** Else the rows keep their size and only move apart. */
  stretches = true;
  /** By how much a row grows at most; what is left goes above and below all. */
  most = Infinity;

  private places: Place[] = [];

  override onLoad(): void {
    const rows = [...new Set(this.things.map(({ y }) => y))].sort((a, b) => b - a);
    this.places = this.things.map((node) => {
      const { y, height } = node;
      return { node, y, height, row: rows.indexOf(y) };
    });
    this.node.on('size-changed', this.fit, this);
    this.fit();
  }

  private fit(): void {
    const rows = Math.max(...this.places.map(({ row }) => row)) + 1;
    const won = Math.max(0, this.node.height - this.startHgt) / rows;
    const more = Math.min(won, this.most);
    for (const { node, y, height, row } of this.places) {
      if (this.stretches) node.setSize(node.width, height + more);
      node.y = y + ((rows - 1) / 2 - row) * more;
    }
  }
}
