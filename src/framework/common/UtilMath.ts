export class UtilMath {
  /** Whether two boxes overlap. Boxes that only touch do not. */
  static isRectangleOverlap(
    aMinX: number,
    aMinY: number,
    aMaxX: number,
    aMaxY: number,
    bMinX: number,
    bMinY: number,
    bMaxX: number,
    bMaxY: number,
  ): boolean {
    return aMaxX > bMinX && aMinX < bMaxX && aMinY < bMaxY && aMaxY > bMinY;
  }
}
