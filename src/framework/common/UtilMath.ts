export class UtilMath {
  /** Whether two boxes share an area; to touch is not enough. */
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
