import { type Point, Vec2 } from '../engine';

/** b: the start, c: the change, d: the duration, e: the time so far. */
type Curve = (b: number, c: number, d: number, e: number) => number;

const OVERSHOOT = 1.70158;

/** Curves of movements: the position at a given time. */
export const XiaoEase = {
  linearNone: ((b, c, d, e) => b + (c * e) / d) as Curve,

  quartOut: ((b, c, d, e) => b - c * ((e / d - 1) ** 4 - 1)) as Curve,

  /** Overshoots the end a little and comes back. */
  backOut(b: number, c: number, d: number, e: number, s = OVERSHOOT): number {
    const t = e / d - 1;
    return c * (t * t * ((s + 1) * t + s) + 1) + b;
  },

  bounceOut: ((b, c, d, e) => b + c * bounce(e / d)) as Curve,

  /** The point at `t` (0 to 1) on a curve from a to b that bends towards the control point. */
  Bezier2(a: Point, control: Point, b: Point, t: number): Vec2 {
    const u = 1 - t;
    const [p, q, r] = [u * u, 2 * t * u, t * t];
    return new Vec2(p * a.x + q * control.x + r * b.x, p * a.y + q * control.y + r * b.y);
  },
};

function bounce(t: number): number {
  const part = 2.75;
  if (t < 1 / part) return 7.5625 * t * t;
  const [middle, rest] = t < 2 / part ? [1.5, 0.75] : t < 2.5 / part ? [2.25, 0.9375] : [2.625, 0.984375];
  return 7.5625 * (t - middle / part) ** 2 + rest;
}
