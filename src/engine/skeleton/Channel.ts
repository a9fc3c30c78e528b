import type { KeyJson } from './SkeletonJson';

/** From the share of the time between two keys to the share of the way, at even steps. */
type Curve = Float64Array;

const STEPS = 32;
const STEPPED: Curve = new Float64Array(STEPS + 1);

/** A number that changes with time. Figures that share their animations share it too, and the memory that it takes. */
export class Line {
  readonly #times: Float64Array;
  readonly #values: Float64Array;
  readonly #curves: readonly (Curve | null)[];

  /** Until the first key the number is `rest`. */
  constructor(keys: readonly KeyJson[], values: readonly number[], rest: number) {
    const waits = (keys[0]?.time ?? 0) > 0;
    this.#times = Float64Array.from([...(waits ? [0] : []), ...keys.map(({ time = 0 }) => time)]);
    this.#values = Float64Array.from([...(waits ? [rest] : []), ...values]);
    this.#curves = [...(waits ? [STEPPED] : []), ...keys.map(curveOf)];
  }

  valueAt(time: number): number {
    const times = this.#times;
    const values = this.#values;
    let next = 1;
    while (next < times.length && times[next]! <= time) next++;
    const from = values[next - 1]!;
    if (next >= times.length) return from;
    const start = times[next - 1]!;
    const share = (time - start) / (times[next]! - start);
    const curve = this.#curves[next - 1]!;
    return from + (values[next]! - from) * (curve === null ? share : along(curve, share));
  }
}

/** Moves one number of a pose: `base`, and so many times what the line says. */
export interface Channel {
  /** Its index among the numbers of the pose. */
  readonly index: number;
  readonly base: number;
  readonly factor: number;
  readonly line: Line;
}

function along(curve: Curve, share: number): number {
  const at = share * STEPS;
  const step = Math.trunc(at);
  const from = curve[step]!;
  return from + (curve[step + 1]! - from) * (at - step);
}

const curves = new Map<string, Curve>();

function curveOf({ curve, c2 = 0, c3 = 1, c4 = 1 }: KeyJson): Curve | null {
  if (curve === undefined) return null;
  if (curve === 'stepped') return STEPPED;
  const id = `${curve} ${c2} ${c3} ${c4}`;
  let made = curves.get(id);
  if (made === undefined)
    curves.set(id, (made = Float64Array.from(STEPPED, (_, i) => bezier(curve, c2, c3, c4, i / STEPS))));
  return made;
}

/** The height of the curve from (0, 0) to (1, 1) over a place on its foot. */
function bezier(x1: number, y1: number, x2: number, y2: number, x: number): number {
  const point = (t: number, a: number, b: number): number =>
    3 * (1 - t) * (1 - t) * t * a + 3 * (1 - t) * t * t * b + t * t * t;
  let low = 0;
  let high = 1;
  for (let i = 0; i < 40; i++) {
    const middle = (low + high) / 2;
    if (point(middle, x1, x2) < x) low = middle;
    else high = middle;
  }
  return point(high, y1, y2);
}
