/** One projectile in flight. */
export class TrajectorySkill {
  constructor(
    public _x: number,
    public _y: number,
  ) {}

  setPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
  }
}
