/** Anything with a place in the plane. */
export interface Point {
  readonly x: number;
  readonly y: number;
}

/** A point, a size or a pair of factors. It never changes, so it can be shared freely. */
export class Vec2 implements Point {
  static readonly ZERO = new Vec2(0, 0);
  static readonly ONE = new Vec2(1, 1);

  constructor(
    readonly x = 0,
    readonly y = 0,
  ) {}

  plus(other: Point): Vec2 {
    return new Vec2(this.x + other.x, this.y + other.y);
  }

  minus(other: Point): Vec2 {
    return new Vec2(this.x - other.x, this.y - other.y);
  }

  times(factor: number): Vec2 {
    return new Vec2(this.x * factor, this.y * factor);
  }

  distance(other: Point): number {
    return Math.hypot(this.x - other.x, this.y - other.y);
  }

  equals(other: Point): boolean {
    return this.x === other.x && this.y === other.y;
  }
}
