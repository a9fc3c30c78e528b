import { Vec2 } from '../math/Vec2';
import { attempt } from '../scene/errors';
import type { ChildWatcher, SceneNode } from '../scene/SceneNode';
import type { ScrollAxis } from '../scroll/ScrollAxis';
import type { ScrollView } from '../scroll/ScrollView';
import { clock } from '../time/Clock';
import { frames } from '../time/FrameLoop';
import { afterFrame } from '../time/frameShown';
import { TURN } from '../time/inTurns';
import { settle, settleLater } from '../time/settling';
import { tweens } from '../time/tweens';
import type { List } from './List';
import { enterRow, ListAnimType } from './ListRow';
import { drawPressed } from './presses';
import { type Row, RowNodes } from './RowNodes';
import { RowLayout } from './RowLayout';
import { RowPlaces } from './RowPlaces';

/** Rounds per frame. Rows whose sizes never come to rest continue in the next frame. */
const MOST_ROUNDS = 20;
/** Lines of rows that may keep their nodes outside of the view. */
const MOST_SPARE = 2;
/** Milliseconds in which all rows come in, when the list is first filled. */
const ENTRY = 200;
/** Milliseconds by which a row on a slow phone may arrive late. */
const LATE = 1000;
/** How much further from its place each line of rows starts than the one above it. */
const RISE = 24;

/** Gives nodes to the rows that a list's view shows, and puts them in their places. */
export class RowWindow implements ChildWatcher {
  readonly axis: ScrollAxis;
  readonly places = new RowPlaces();
  /** The rows in the view are those from `first` up to, but not including, `end`. */
  first = 0;
  end = 0;

  private readonly nodes: RowNodes;
  private readonly layout: RowLayout;
  /** True while the length of the rows is only a guess, because none has been drawn. */
  private isGuess = false;
  private isNew = true;
  private entryEnd = -Infinity;

  /** True while an empty list is being filled over several frames and the view is not full yet. */
  private isFilling = false;
  private turnEnd = 0;
  private isTurnDue = false;
  /** True while a new count is not completely drawn. */
  private isUnfinished = false;

  /** The last value written to `count` that has not been applied yet, or null. */
  private written: number | null = null;
  private isBusy = false;
  private again = false;
  /** True while the list itself changes the content, so that `childrenChanged` ignores it. */
  private isPlacing = false;
  private isLayoutNew = true;
  private seenOffset = NaN;

  constructor(
    private readonly list: List,
    private readonly scroll: ScrollView,
  ) {
    const { content } = scroll;
    this.nodes = new RowNodes(list, content);
    this.layout = new RowLayout(scroll);
    content.layout = this;
    this.axis = this.layout.isUp ? scroll.yAxis : scroll.xAxis;
    this.layout.read(this.places, this.axis);
    this.axis.isGrowing = () => this.isFilling;
    this.axis.toStart();
  }

  /** The number of rows as written last. */
  get count(): number {
    return this.written ?? this.places.count;
  }

  get rows(): readonly Row[] {
    return this.nodes.rows;
  }

  /** The rows in the view that have their node. */
  get shown(): Row[] {
    return this.rows.filter((row) => row.index >= this.first && row.index < this.end && this.nodes.has(row));
  }

  find(index: number): SceneNode | null {
    const row = this.nodes.find(index);
    return row !== null && this.nodes.has(row) ? row.node : null;
  }

  /** Fills the view completely now. Called by code that reads the rows. */
  finish(): void {
    if (!this.isFilling) return;
    this.isFilling = false;
    this.refresh();
  }

  /** Draws all rows again. When called while a row is being drawn, this happens after the others. */
  draw(count: number): void {
    this.written = count;
    if (!this.isBusy) this.refresh();
  }

  /** Removes the first rows. The remaining rows take their new places with the next count. */
  dropFirst(count: number): void {
    const { places, axis } = this;
    const rows = Math.min(count, places.count);
    const gone = places.startOf(rows) - places.startPadding;
    places.dropFirst(rows);
    axis.shift(-Math.min(gone, Math.max(axis.offset, 0)));
  }

  drawRow(index: number): void {
    const row = this.nodes.find(index);
    if (row !== null) this.spoil(row);
    this.refresh();
  }

  /** Destroys all nodes, also unused ones outside of the tree. */
  endNodes(): void {
    this.isPlacing = true;
    this.nodes.clear();
    this.isPlacing = false;
  }

  /** Removes all rows; the next ones are made and measured again. */
  clear(): void {
    this.endNodes();
    this.written = null;
    this.places.count = 0;
    this.places.usual = 0;
    this.refresh();
    this.axis.toStart();
  }

  /** The offset at which a row stands at the start of the view, or further in by `inset`, a share of the view. */
  offsetOf(index: number, inset = 0): number {
    const { places, axis } = this;
    const row = Math.max(Math.min(Math.trunc(index) || 0, places.count - 1), 0);
    return axis.clamp(places.startOf(row) - places.startPadding - inset * axis.room);
  }

  /** Keeps a row at the start of the view after sizes have changed. */
  keepAt(index: number): void {
    this.axis.offset = this.offsetOf(index);
    if (this.hasMoved) this.refresh();
  }

  /** Called when other code changed the rows or the content. */
  childrenChanged(): void {
    if (this.isPlacing) return;
    this.isLayoutNew = true;
    settleLater(this.list);
  }

  /** Whether the content was scrolled since the last `refresh`. */
  get hasMoved(): boolean {
    return this.axis.offset !== this.seenOffset;
  }

  /** Draws and places the rows that the view shows now. */
  refresh(): void {
    this.again = true;
    if (this.isBusy) return;
    this.isBusy = true;
    let repeats = 0;
    try {
      for (let round = 0; this.again && this.list.valid; round++) {
        if (round === MOST_ROUNDS) return settleLater(this.list);
        this.again = false;
        const written = this.written;
        this.written = null;
        // Stops a row that writes the count each time it is drawn, which would never end.
        if (written !== null && (written !== this.places.count || repeats++ < 2)) {
          this.takeCount(written);
          this.isUnfinished = true;
        }
        this.look();
        if (this.written !== null) this.again = true;
      }
    } finally {
      this.isBusy = false;
      this.seenOffset = this.axis.offset;
    }
    if (this.isFilling) this.goOnLater();
    if (this.isFilling || !this.isUnfinished) return;
    this.isUnfinished = false;
    attempt(() => this.list.frameByFrameRenderComplete?.());
  }

  /** Continues once per frame, however often the list was emptied and filled in that frame. */
  private goOnLater(): void {
    if (this.isTurnDue) return;
    this.isTurnDue = true;
    afterFrame(() => {
      this.isTurnDue = false;
      if (!this.isFilling || !this.list.valid) return;
      this.turnEnd = clock.now + TURN;
      this.refresh();
    });
  }

  private takeCount(count: number): void {
    const { places, list } = this;
    if (this.isNew && count > 0) {
      this.isNew = false;
      if (list.launchDefItemAnim !== ListAnimType.None) frames.afterUpdate(() => this.comeIn());
    }
    if (this.rows.length === 0 && list.virtual) {
      this.isFilling = true;
      this.turnEnd = clock.now + TURN;
    }
    places.count = count;
    list.rowSizes?.forEach((size, index) => {
      if (index < count) places.setLength(index, size);
    });
    this.isLayoutNew = true;
    for (const row of [...this.rows]) this.spoil(row);
  }

  /** Marks a row to be drawn again, with another node if other code took its own away. */
  private spoil(row: Row): void {
    row.drawn = false;
    if (!this.nodes.has(row)) this.nodes.drop(row);
  }

  /** Updates the view once. Drawn rows can turn out to have other sizes; then `refresh` calls this again. */
  private look(): void {
    const { axis, places } = this;
    this.guess();
    if (this.isLayoutNew) this.layout.read(places, axis);
    this.isLayoutNew = false;
    this.fitContent();
    const from = Math.max(axis.clamp(axis.offset), 0);
    const steady = this.steadyRow(from);
    const before = places.startOf(steady);
    this.show(from);
    if (!this.list.valid) return;
    // Keeps the visible rows in place when rows above them turn out to be longer or shorter.
    const moved = places.startOf(steady) - before;
    const wasInside = axis.isInside;
    if (moved !== 0) axis.shift(moved);
    this.fitContent();
    if (wasInside && !axis.isInside) axis.offset = axis.clamp(axis.offset);
    this.putAside();
    for (const row of this.rows) if (this.nodes.has(row)) this.put(row);
    const hasMoved = Math.max(axis.clamp(axis.offset), 0) !== from;
    if (hasMoved || this.firstAt(from) !== this.first) this.again = true;
  }

  /** The first drawn row in the view, or 0 when there is none. */
  private steadyRow(from: number): number {
    const { places } = this;
    for (const { index, drawn } of this.rows) {
      if (!drawn || index >= places.count) continue;
      const start = places.startOf(index);
      if (start + places.lengthOf(index) > from) return start < from + this.axis.room ? index : 0;
    }
    return 0;
  }

  private show(from: number): void {
    const { places, list } = this;
    const to = list.virtual ? from + this.axis.room : Infinity;
    this.first = this.firstAt(from);
    this.end = this.first;
    while (this.end < places.count && places.startOf(this.end) < to) {
      const there = this.nodes.find(this.end);
      if (there === null && this.mayWait) return;
      const row = there ?? this.take(this.end, to);
      if (!row.drawn) this.fillRow(row);
      if (!list.valid) return;
      this.measure(row);
      this.end++;
    }
    this.isFilling = false;
  }

  /** Whether the next line can wait for the next frame: a line is complete and the time of this turn is over. */
  private get mayWait(): boolean {
    const isLine = this.end > this.first && this.end % this.places.perLine === 0;
    return this.isFilling && isLine && clock.now >= this.turnEnd;
  }

  private firstAt(place: number): number {
    return this.list.virtual ? this.places.firstAt(place) : 0;
  }

  private fillRow(row: Row): void {
    const { list } = this;
    const { node, item, index } = row;
    row.drawn = true;
    row.isPut = false;
    const size = list.rowSizes?.[index];
    if (list.paged) node.size = this.scroll.view.size;
    else if (size !== undefined) node[this.axis.side.size] = size;
    if (item !== null) item.listId = index;
    list.showSelected(row);
    drawPressed(list, node, () => attempt(() => list.renderEvent?.(node, index)));
    // The drawing may have changed `selected`.
    list.showSelected(row);
    // Texts and layouts get their sizes now, so that the next row starts at the right place.
    settle();
  }

  private measure(row: Row): void {
    if (this.list.paged || !this.nodes.has(row)) return;
    const length = this.layout.lengthOf(row.node);
    if (this.isGuess && length > 0) this.setUsual(length);
    if (!this.isGuess) this.places.setLength(row.index, length);
  }

  private setUsual(length: number): void {
    this.places.usual = length;
    this.places.forget();
    this.isGuess = false;
  }

  // Nodes

  /** Gives a node to a row that comes into the view. */
  private take(index: number, to: number): Row {
    const { places } = this;
    this.isPlacing = true;
    try {
      return this.nodes.take(
        index,
        (other) => other < this.first || other >= places.count || places.startOf(other) >= to,
      );
    } finally {
      this.isPlacing = false;
    }
  }

  /** Frees the nodes that the view does not need. */
  private putAside(): void {
    const { places } = this;
    this.isPlacing = true;
    this.nodes.putAside(this.first, this.end, places.count, MOST_SPARE * places.perLine);
    this.isPlacing = false;
  }

  /** Sets the length of rows that were never drawn. */
  private guess(): void {
    const { places, axis, list } = this;
    if (list.paged) {
      if (places.usual === axis.room) return;
      places.forgetLengths();
      this.setUsual(axis.room);
      for (const { node } of this.rows) node.size = this.scroll.view.size;
    } else if (places.usual === 0 && places.count > 0) {
      const { sample } = this.nodes;
      this.layout.cell = this.layout.widthOf(sample);
      this.setUsual(this.layout.lengthOf(sample));
      if (places.usual > 0) return;
      // The sample has no length before it is drawn. Until then one row fills the view, or all would be made.
      this.setUsual(axis.room);
      this.isGuess = true;
    }
  }

  // Places

  private fitContent(): void {
    this.isPlacing = true;
    this.scroll.content[this.axis.side.size] = this.places.length;
    this.isPlacing = false;
    this.axis.follow();
  }

  private put(row: Row): void {
    const { places } = this;
    const { isUp } = this.layout;
    const along = this.layout.alongOf(row.node, row.index, places);
    const across = this.layout.acrossOf(row.node, row.index, places);
    this.putAt(row, isUp ? across : along, isUp ? along : across);
  }

  private putAt(row: Row, x: number, y: number): void {
    const isMoving = clock.now < this.entryEnd + LATE;
    const isThere = x === row.x && y === row.y;
    if (isThere && (row.isPut || isMoving)) return;
    const isMade = Number.isNaN(row.x);
    if (isMoving && !isMade) {
      tweens.stopAll(row.node);
      if (this.list.launchDefItemAnim === ListAnimType.Default) row.node.setScale(1);
    }
    row.x = x;
    row.y = y;
    row.isPut = true;
    row.node.setPosition(x, y);
    // Rows that are made in later frames arrive together with the first ones.
    if (isMade && clock.now < this.entryEnd && !this.scroll.scrolling) this.enter(row);
  }

  /** Starts the animation with which the rows come in. */
  private comeIn(): void {
    if (!this.list.valid) return;
    this.entryEnd = clock.now + ENTRY;
    for (const row of this.shown) this.enter(row);
  }

  private enter({ node, item, index, x, y }: Row): void {
    const { launchDefItemAnim } = this.list;
    const seconds = (this.entryEnd - clock.now) / 1000;
    const entry = { launchDefItemAnim, pos: new Vec2(x, y), seconds };
    const line = Math.floor((index - this.first) / this.places.perLine) + 1;
    if (launchDefItemAnim === ListAnimType.VerBottomToTop) node.y = y - line * RISE;
    if (item === null) enterRow(node, entry);
    else item.renderAnimEvent(entry);
  }
}
