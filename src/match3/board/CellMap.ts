/**
 * Maps cell ids to what stands on the cells, in the order in which the cells were filled, like a Map.
 * Faster than a Map: falling pieces move whole columns to the end of that order all the time.
 */
export class CellMap<T> {
  size = 0;

  private readonly entries: (T | undefined)[] = [];
  /** The order as a doubly linked ring of places: cell n has place n + 1, and place 0 marks start and end. */
  private readonly next = [0];
  private readonly previous = [0];
  /**
   * Cached lists of the ids and the entries. A change drops them
   * instead of editing them, so loops over an old list stay safe.
   */
  private cells: readonly number[] | null = null;
  private list: readonly T[] | null = null;

  get(gridId: number): T | undefined {
    return this.entries[gridId];
  }

  has(gridId: number): boolean {
    return this.entries[gridId] !== undefined;
  }

  /** Puts an entry on a cell. A cell that was empty becomes the last in the order. */
  set(gridId: number, entry: T): void {
    if (this.entries[gridId] === undefined) {
      this.size++;
      this.append(gridId + 1);
    }
    this.entries[gridId] = entry;
    this.list = null;
  }

  delete(gridId: number): void {
    if (this.entries[gridId] === undefined) return;
    this.size--;
    this.entries[gridId] = undefined;
    this.takeOut(gridId + 1);
    this.list = null;
  }

  /**
   * Moves an entry to an empty cell, or keeps it on its own cell. Either way the cell becomes the last in the order.
   */
  move(from: number, to: number): void {
    const entry = this.entries[from];
    if (from !== to) {
      this.delete(from);
      if (entry) this.set(to, entry);
    } else if (entry !== undefined) {
      this.takeOut(from + 1);
      this.append(from + 1);
      this.list = null;
    }
  }

  clear(): void {
    this.size = 0;
    this.entries.length = 0;
    this.next[0] = 0;
    this.previous[0] = 0;
    this.cells = null;
    this.list = null;
  }

  keys(): readonly number[] {
    return (this.cells ??= this.listCells());
  }

  values(): readonly T[] {
    return (this.list ??= this.listEntries());
  }

  [Symbol.iterator](): IterableIterator<[gridId: number, entry: T]> {
    const pairs = this.keys().map((gridId): [number, T] => [gridId, this.entries[gridId]!]);
    return pairs.values();
  }

  private listCells(): number[] {
    const cells = new Array<number>(this.size);
    let place = 0;
    for (let i = 0; i < cells.length; i++) {
      place = this.next[place];
      cells[i] = place - 1;
    }
    return cells;
  }

  private listEntries(): T[] {
    const cells = this.keys();
    const list = new Array<T>(cells.length);
    for (let i = 0; i < cells.length; i++) list[i] = this.entries[cells[i]]!;
    return list;
  }

  private append(place: number): void {
    const last = this.previous[0];
    this.next[last] = place;
    this.previous[place] = last;
    this.next[place] = 0;
    this.previous[0] = place;
    this.cells = null;
  }

  private takeOut(place: number): void {
    const before = this.previous[place];
    const after = this.next[place];
    this.next[before] = after;
    this.previous[after] = before;
    this.cells = null;
  }
}
