export enum SelectMode {
  NONE,
  /** A tap selects a row instead of the one before. */
  SINGLE,
  /** A tap adds a row, or takes it out again. */
  MULTI,
}

/** Which rows of a list are selected. */
export class Selection {
  mode = SelectMode.NONE;
  /** The row that was tapped last, -1 for none. */
  latest = -1;
  /** In the order of the taps, the latest last. */
  private selected: number[] = [];

  get rows(): number[] {
    return [...this.selected];
  }

  has(row: number): boolean {
    return this.selected.includes(row);
  }

  /** Gives whether the row is selected now. A negative one clears everything. */
  tap(row: number): boolean {
    const takesOut = this.mode === SelectMode.MULTI && this.has(row);
    const others = this.mode === SelectMode.MULTI ? this.selected.filter((other) => other !== row) : [];
    this.latest = Math.max(row, -1);
    this.selected = row < 0 ? [] : takesOut ? others : [...others, row];
    return row >= 0 && !takesOut;
  }

  /** Selects exactly these. */
  set(rows: readonly number[]): void {
    this.selected = [...rows];
    this.latest = rows.at(-1) ?? -1;
  }

  /** So many of the first rows no longer exist, and the others have moved up. */
  dropFirst(count: number): void {
    if (count > 0) this.set(this.selected.flatMap((row) => (row < count ? [] : row - count)));
  }

  /** Rows from that number on no longer exist. */
  cut(count: number): void {
    if (this.selected.some((row) => row >= count)) this.set(this.selected.filter((row) => row < count));
  }
}
