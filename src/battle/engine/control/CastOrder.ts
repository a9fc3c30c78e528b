/**
 * PvP: the casts of one skill at several targets. The screen may end them in any order, but their effects happen in the
 * order of the targets, so that every run of a battle draws the same random numbers.
 */
export class CastOrder {
  private readonly waiting: (() => void)[][] = [];
  private turn = -1;

  constructor(private readonly whenOver: () => void) {}

  /**
   * Adds a cast. Returns a function that runs an action of this cast, or keeps the action until it is the cast's turn.
   */
  join(): (action: () => void) => void {
    const place = this.waiting.length;
    this.waiting.push([]);
    return (action) => {
      if (place === this.turn) action();
      else this.waiting[place].push(action);
    };
  }

  /** Moves on to the next cast. Called once at the start, then at the end of each cast. */
  next(): void {
    this.turn++;
    if (this.turn === this.waiting.length) this.whenOver();
    else for (const action of this.waiting[this.turn]) action();
  }
}
