export enum SelectMode {
  NONE,
  /** A tap selects a row and deselects the previous one. */
  SINGLE,
  /** A tap selects a row or deselects it. */
  MULTI,
}

/** The selected rows of a list. */
export class Selection {
  mode = SelectMode.NONE;
  /** The row that was tapped last, or -1. */
  latest = -1;
  /** The selected rows in the order of the taps, the latest one last. */
  private selected: number[] = [];

  get rows(): number[] {
    return [...this.selected];
  }

  has(row: number): boolean {
    return this.selected.includes(row);
  }

  /** Returns whether the row is selected now. A negative row clears the selection. */
  tap(row: number): boolean {
    const takesOut = this.mode === SelectMode.MULTI && this.has(row);
    const others = this.mode === SelectMode.MULTI ? this.selected.filter((other) => other !== row) : [];
    this.latest = Math.max(row, -1);
    this.selected = row < 0 ? [] : takesOut ? others : [...others, row];
    return row >= 0 && !takesOut;
  }

  /** Selects exactly these rows. */
  set(rows: readonly number[]): void {
    this.selected = [...rows];
    this.latest = rows.at(-1) ?? -1;
  }

  /** Called when the first `count` rows were removed and the others have moved up. */
  dropFirst(count: number): void {
    if (count > 0) this.set(this.selected.flatMap((row) => (row < count ? [] : row - count)));
  }

  /** Called when the rows from `count` on were removed. */
  cut(count: number): void {
    if (this.selected.some((row) => row >= count)) this.set(this.selected.filter((row) => row < count));
  }
}
