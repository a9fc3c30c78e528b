import { Layout, LayoutType, StartAxis } from '../layout/Layout';
import { type Axis, lengthOf, placeOf } from '../layout/lines';
import type { SceneNode } from '../scene/SceneNode';
import type { ScrollAxis } from '../scroll/ScrollAxis';
import type { ScrollView } from '../scroll/ScrollView';
import type { RowPlaces } from './RowPlaces';

/** A row that exceeds the edge by less than this still fits into its line. */
const TOLERANCE = 1e-8;

/** Places the rows of a list on its content by the settings of the content's `Layout`, which itself is disabled. */
export class RowLayout {
  /** Whether the list scrolls vertically. */
  readonly isUp: boolean;
  /** The size of a usual row across the scrolling direction. */
  cell = 0;

  private readonly content: SceneNode;
  private readonly layout: Layout;
  /** The axis in scrolling direction. */
  private along: Axis;
  private across: Axis;

  constructor(scroll: ScrollView) {
    this.content = scroll.content;
    this.layout = this.content.getComponent(Layout) ?? this.content.addComponent(Layout);
    // The layout itself cannot place the rows, because most have no node.
    this.layout.enabled = false;
    this.isUp = goesUp(this.layout, scroll);
    this.along = this.axis(this.isUp);
    this.across = this.axis(!this.isUp);
  }

  /** Takes over the current settings of the layout. */
  read(places: RowPlaces, axis: ScrollAxis): void {
    const layout = this.layout;
    this.along = this.axis(this.isUp);
    this.across = this.axis(!this.isUp);
    places.startPadding = this.along.startPadding;
    places.endPadding = this.along.endPadding;
    places.spacing = this.along.spacing;
    places.perLine = this.isGrid ? (layout.mostInLine(places.count, this.isUp) ?? this.fitting()) : 1;
    places.forget();
    axis.reversed = this.along.reversed !== this.isUp;
    axis.centred = this.isUp ? layout.alignVertical : layout.alignHorizontal;
    // With this anchor, the place of a row does not depend on the length of the content.
    this.content[this.along.anchor] = this.along.reversed ? 1 : 0;
  }

  /** The length of a row in scrolling direction. */
  lengthOf(node: SceneNode): number {
    return lengthOf(node, this.along, this.layout.affectedByScale);
  }

  widthOf(node: SceneNode): number {
    return lengthOf(node, this.across, this.layout.affectedByScale);
  }

  /** The coordinate of a row in scrolling direction. */
  alongOf(node: SceneNode, index: number, places: RowPlaces): number {
    return placeOf(node, this.content, this.along, places.startOf(index), this.lengthOf(node));
  }

  /** The coordinate of a row across the scrolling direction: side by side in a grid, else centred. */
  acrossOf(node: SceneNode, index: number, places: RowPlaces): number {
    const { startPadding, spacing } = this.across;
    const width = this.widthOf(node);
    const start = this.isGrid
      ? (index % places.perLine) * (this.cell + spacing)
      : (this.roomAcross - width) / 2;
    return placeOf(node, this.content, this.across, startPadding + start, width);
  }

  /** The number of rows that fit side by side. */
  private fitting(): number {
    const { spacing } = this.across;
    return Math.max(Math.floor((this.roomAcross + spacing + TOLERANCE) / (this.cell + spacing)), 1);
  }

  private get roomAcross(): number {
    const { size, startPadding, endPadding } = this.across;
    return this.content[size] - startPadding - endPadding;
  }

  private get isGrid(): boolean {
    return this.layout.type === LayoutType.GRID;
  }

  private axis(isUp: boolean): Axis {
    return isUp ? this.layout.vertical : this.layout.horizontal;
  }
}

function goesUp({ type, startAxis }: Layout, scroll: ScrollView): boolean {
  if (type === LayoutType.NONE) return scroll.vertical || !scroll.horizontal;
  return type === LayoutType.GRID ? startAxis === StartAxis.HORIZONTAL : type === LayoutType.VERTICAL;
}
