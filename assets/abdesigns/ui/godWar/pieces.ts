import type { Button, Component, SceneNode } from '../../../../src/engine';
import { SysDefine } from '../../../../src/base/SysDefine';
import { atBottom, entry, image, opens, page, redDot, roundButton, SCREENS } from '../../../kit';
import { ROUND } from '../../../kit/draw';
import { type AnyHandle, call, type Handle, node } from '../../../prefab';
import type { MethodOf } from '../../../prefab/fields';

/* Pieces that the screens of both tournaments use. */

export const COURT = 'ui/godWar/img';
export const BRACKET = 'ui/common/bracket';

type Page = NonNullable<Parameters<typeof page>[0]>;

/**
 * A page inside another page. Its back button calls the view's `onClickClose`. Beside a title of its own, it has the
 * help of the tournament.
 */
export function stage(
  { foot = [], ...options }: Page,
  content: readonly AnyHandle[],
): [root: Handle<SceneNode>, back: Handle<Button>] {
  const back = roundButton('back', { name: 'back', at: [-302, -4] });
  const help = options.title === undefined ? {} : ({ help: 3140057 } as const);
  const root = page({ ...options, ...help, bare: true }, content);
  root.add(atBottom(image(`${SCREENS}/menu`, { name: 'foot' }).add(back, ...foot)));
  return [root, back];
}

export const shopEntry = (at: readonly [number, number]) =>
  entry('ui/icon/sys_icon/sys_13', '商店', { name: 'shop', at });
export const opensShop = (target: AnyHandle) => opens(target, SysDefine.S13, { param: '_genShopParam' });

export const calls = <T extends Component>(button: Handle<Button>, view: Handle<T>, method: MethodOf<T>) =>
  button.set({ clickEvents: [call(view, method)] });

/** Adds the red dot of that name to a button. */
export const dotted = (target: Handle<Button>, redName: string) =>
  target.add(redDot({ at: [28, 30] }).with('RedNodeComp', { redName }));

// ---------------------------------------------------------------- brackets

const slot = (isAbove: boolean, x: number, y: number, scale = 1) =>
  node({ name: isAbove ? 'top_pit' : 'bot_pit', at: [x, isAbove ? y : -y], scale });

/**
 * The places of one round of the bracket: a row of players at the distance `y` above the middle, then the same row
 * below it. `places` are their distances from the middle to the right.
 */
const round = (places: readonly number[], y: number, scale?: number) =>
  [true, false].flatMap((isAbove) => places.map((x) => slot(isAbove, x, y, scale)));

/**
 * Places for four players above and four below the middle. `inner` is the distance from the middle to the
 * innermost.
 */
export const eight = (inner = 130): AnyHandle[] => [
  ...round([0], inner),
  ...round([-180, 180], inner + ROUND),
  ...round([-270, -90, 90, 270], inner + 2 * ROUND),
];

const LARGE = 1.25;
/** Distance from the champion to each player of the final. */
export const TO_FINAL = 236;
/** Two players above and two below, and the champion in the middle. */
export const four = (): AnyHandle[] => [
  champion(1.4),
  ...round([0], TO_FINAL, LARGE),
  ...round([-90 * LARGE, 90 * LARGE], TO_FINAL + ROUND * LARGE, LARGE),
];

export const champion = (scale: number) => node({ name: 'final_pit', scale });
