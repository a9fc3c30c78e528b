/**
 * PvP: the casts of one skill at several targets. A screen ends them in any order, but what they do counts in the
 * order of the targets, because every run of a battle must draw alike.
 */
export class CastOrder {
  private readonly waiting: (() => void)[][] = [];
  private turn = -1;

  constructor(private readonly whenOver: () => void) {}

  /** Adds a cast. All that happens in it goes through the function that this gives, and waits for its turn. */
  join(): (action: () => void) => void {
    const place = this.waiting.length;
    this.waiting.push([]);
    return (action) => {
      if (place === this.turn) action();
      else this.waiting[place].push(action);
    };
  }

  /** The turn of the first cast, and at the end of each cast that of the one behind it. */
  next(): void {
    this.turn++;
    if (this.turn === this.waiting.length) this.whenOver();
    else for (const action of this.waiting[this.turn]) action();
  }
}
