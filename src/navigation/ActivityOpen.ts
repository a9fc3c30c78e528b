export class ActivityOpen {
  /** There are no activities yet. */
  static checkActOpen(_type: number, _aid: number, _showTip = false): boolean {
    return false;
  }
}
