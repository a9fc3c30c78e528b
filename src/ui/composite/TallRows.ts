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

/** For a screen with fixed rows: on a taller screen, the rows share the additional height. */
@component('TallRows')
export class TallRows extends BaseComponent {
  /** The nodes to move. Nodes with the same y form a row. */
  things: SceneNode[] = [];
  /** The height of this component's node for which the prefab was drawn. */
  startHgt = 0;
  /** Whether the rows grow; otherwise only the gaps between them do. */
  stretches = true;
  /** The most by which a row grows; the rest of the height is left above and below the rows. */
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
