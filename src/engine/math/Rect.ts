import type { Point } from './Vec2';

/** An upright rectangle; (x, y) is its lower left corner. */
export class Rect {
  constructor(
    readonly x = 0,
    readonly y = 0,
    readonly width = 0,
    readonly height = 0,
  ) {}

  get right(): number {
    return this.x + this.width;
  }

  get top(): number {
    return this.y + this.height;
  }

  /** Points on the border count as inside. */
  contains(point: Point): boolean {
    return point.x >= this.x && point.x <= this.right && point.y >= this.y && point.y <= this.top;
  }

  /** Rectangles that only touch do not overlap. */
  overlaps(other: Rect): boolean {
    return this.x < other.right && other.x < this.right && this.y < other.top && other.y < this.top;
  }
}
