/**
 * The one source of chance in battles and on the board: a fixed linear congruential sequence, so that
 * client and server draw the same numbers. Every caller owns its own instance.
 */
export class PseudoRandom {
  private _seed: number;
  private _min: number;
  private _range: number;

  /** `max` itself is never drawn. */
  constructor(seed: number, min = 0, max = 10000) {
    this._seed = seed;
    this._min = min;
    this._range = max - min;
  }

  next(): number {
    this._seed = (9301 * this._seed + 49297) % 233280;
    return Math.floor((this._seed / 233280) * this._range) + this._min;
  }

  /** The current state, without advancing it. */
  seed(): number {
    return this._seed;
  }
}
