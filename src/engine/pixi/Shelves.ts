/** An area on a page, in pixels. */
export interface Spot {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface Gap {
  x: number;
  width: number;
}

interface Shelf {
  readonly y: number;
  readonly height: number;
  /** The free areas, from left to right. */
  gaps: Gap[];
}

/** Heights are rounded up to a multiple of this, so that texts of similar size share shelves. */
const STEP = 8;
/** The height of a shelf relative to its text, at most. */
const SLACK = 1.4;

/** Assigns areas of a page, side by side on shelves, and takes them back. */
export class Shelves {
  private shelves: Shelf[] = [];
  private used = 0;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  get isEmpty(): boolean {
    return this.used === 0;
  }

  take(width: number, height: number): Spot | null {
    const most = Math.max(height * SLACK, height + STEP);
    const shelf =
      this.shelfFor(width, height, most) ?? this.newShelf(height) ?? this.shelfFor(width, height, Infinity);
    const gap = shelf?.gaps.find((one) => one.width >= width);
    if (shelf === undefined || gap === undefined) return null;
    const spot = { x: gap.x, y: shelf.y, width, height };
    gap.x += width;
    gap.width -= width;
    this.used++;
    return spot;
  }

  giveBack({ x, y, width }: Spot): void {
    const shelf = this.shelves.find((one) => one.y === y)!;
    shelf.gaps.push({ x, width });
    shelf.gaps = joined(shelf.gaps);
    // An empty page can be divided into new shelves.
    if (--this.used === 0) this.shelves = [];
  }

  /** The lowest shelf with enough room that is at most `most` high. */
  private shelfFor(width: number, height: number, most: number): Shelf | undefined {
    let best: Shelf | undefined;
    for (const shelf of this.shelves) {
      if (shelf.height < height || shelf.height > Math.min(most, best?.height ?? Infinity)) continue;
      if (shelf.gaps.some((gap) => gap.width >= width)) best = shelf;
    }
    return best;
  }

  private newShelf(height: number): Shelf | undefined {
    const last = this.shelves.at(-1);
    const y = last === undefined ? 0 : last.y + last.height;
    const high = Math.ceil(height / STEP) * STEP;
    if (y + high > this.height) return undefined;
    const shelf = { y, height: high, gaps: [{ x: 0, width: this.width }] };
    this.shelves.push(shelf);
    return shelf;
  }
}

function joined(gaps: Gap[]): Gap[] {
  const result: Gap[] = [];
  for (const gap of gaps.sort((a, b) => a.x - b.x)) {
    const last = result.at(-1);
    if (last !== undefined && last.x + last.width === gap.x) last.width += gap.width;
    else if (gap.width > 0) result.push(gap);
  }
  return result;
}
