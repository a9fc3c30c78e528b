/** Turns the share of the time that has passed into the share of the way; both from 0 to 1. */
export type Easing = (share: number) => number;

const quadIn: Easing = (t) => t * t;
const cubicIn: Easing = (t) => t * t * t;
const quartIn: Easing = (t) => t * t * t * t;
/** Moves back by `pull` first; with 1.70158 by a tenth of the way. */
const backIn =
  (pull: number): Easing =>
  (t) =>
    t * t * ((pull + 1) * t - pull);

const out =
  (ease: Easing): Easing =>
  (t) =>
    1 - ease(1 - t);
const inOut =
  (ease: Easing): Easing =>
  (t) =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

export const easings = {
  linear: (t: number) => t,
  quadIn,
  quadOut: out(quadIn),
  quadInOut: inOut(quadIn),
  cubicIn,
  cubicOut: out(cubicIn),
  cubicInOut: inOut(cubicIn),
  quartIn,
  quartOut: out(quartIn),
  quartInOut: inOut(quartIn),
  backIn: backIn(1.70158),
  backOut: out(backIn(1.70158)),
  backInOut: inOut(backIn(1.70158 * 1.525)),
} satisfies Record<string, Easing>;

export type EasingName = keyof typeof easings;

/** An easing whose name comes from data; an unknown one is linear. */
export function easingNamed(name: string): Easing {
  return Object.hasOwn(easings, name) ? easings[name as EasingName] : easings.linear;
}
