import type { Button, Component, Label, Layout, SceneNode, Sprite } from '../../../src/engine';
import type { GreyComponent } from '../../../src/ui/display/GreyComponent';
import type { LabelEx } from '../../../src/ui/display/LabelEx';
import type { LookValues } from '../../../src/ui/display/lookValues';
import type { SpriteLoader } from '../../../src/ui/display/SpriteLoader';
import type { StateItem } from '../../../src/ui/display/StateItem';
import type { StateView } from '../../../src/ui/display/StateView';
import type { HelpComonent } from '../../../src/ui/help/HelpComonent';
import type { Handle, Value } from '../../prefab';
import { channels, fullPath } from '../../prefab/values';

/** One value for each state; null leaves the property as it is. */
type EachState<V> = readonly (V | null)[];
type Pair = readonly [x: number, y: number];

interface NodeLooks {
  of: Handle<SceneNode | Component>;
  shown?: EachState<boolean>;
  at?: EachState<Pair>;
  angle?: EachState<number>;
  scale?: EachState<number>;
  size?: EachState<Pair>;
}

interface SpriteLooks extends NodeLooks {
  of: Handle<Sprite>;
  /** Paths of pictures, as `image` takes them. */
  image?: EachState<string>;
  tint?: EachState<string>;
  grey?: EachState<boolean>;
}

interface LabelLooks extends NodeLooks {
  of: Handle<Label>;
  text?: EachState<string>;
  colour?: EachState<string>;
  outline?: EachState<string>;
}

interface LoaderLooks extends NodeLooks {
  of: Handle<SpriteLoader>;
  /** Paths of pictures, which are fitted into the node. */
  picture?: EachState<string>;
}

interface TableTextLooks extends NodeLooks {
  of: Handle<LabelEx>;
  textId?: EachState<number>;
}

interface ButtonLooks extends NodeLooks {
  of: Handle<Button>;
  usable?: EachState<boolean>;
}

interface HelpLooks extends NodeLooks {
  of: Handle<HelpComonent>;
  /** Ids of help texts. */
  help?: EachState<number>;
}

interface GreyLooks extends NodeLooks {
  of: Handle<GreyComponent>;
  /** Whether the node and everything below it is grey. */
  allGrey?: EachState<boolean>;
}

interface LayoutLooks extends NodeLooks {
  of: Handle<Layout>;
  /** The distance between two rows. */
  rowGap?: EachState<number>;
}

interface ViewLooks extends NodeLooks {
  of: Handle<StateView>;
  state?: EachState<number>;
}

export type Looks =
  | NodeLooks
  | SpriteLooks
  | LabelLooks
  | LoaderLooks
  | TableTextLooks
  | ButtonLooks
  | HelpLooks
  | GreyLooks
  | LayoutLooks
  | ViewLooks;

/** A `StateItem` as prefab sources write it. */
type ItemSource = Value<StateItem> & { readonly target: Handle<SceneNode> };
type Flag = 'bP1' | 'bP2' | 'bP3' | 'bP4';

/**
 * For each property that a state can change: the kind of `StateItem` that stores it, its flag, and how its value is
 * stored.
 */
const KINDS: Record<string, { type: number; flag?: Flag; write(value: never): LookValues }> = {
  shown: { type: 0, write: (active: boolean) => ({ active }) },
  at: { type: 1, flag: 'bP1', write: ([x, y]: Pair) => ({ node: { position: { x, y, z: 0 } } }) },
  angle: { type: 1, flag: 'bP2', write: (z: number) => ({ node: { rotation: { x: 0, y: 0, z } } }) },
  scale: { type: 1, flag: 'bP3', write: (by: number) => ({ node: { scale: { x: by, y: by, z: 1 } } }) },
  size: { type: 8, flag: 'bP1', write: ([x, y]: Pair) => ({ uiUt: { contentSize: { x, y } } }) },
  grey: { type: 4, flag: 'bP1', write: (grayScale: boolean) => ({ sprite: { grayScale } }) },
  tint: { type: 4, flag: 'bP2', write: (colour: string) => ({ sprite: { color: colorOf(colour) } }) },
  image: { type: 4, flag: 'bP3', write: (path: string) => ({ sprite: { sf: { path: framePath(path) } } }) },
  text: { type: 5, flag: 'bP1', write: (string: string) => ({ label: { string } }) },
  colour: { type: 5, flag: 'bP2', write: (colour: string) => ({ label: { color: colorOf(colour) } }) },
  outline: {
    type: 13,
    flag: 'bP1',
    write: (colour: string) => ({ labelOutLine: { color: colorOf(colour) } }),
  },
  picture: {
    type: 10,
    flag: 'bP1',
    write: (path: string) => ({ spLoader: { sf: { path: framePath(path) } } }),
  },
  textId: { type: 6, write: (lbEx: number) => ({ lbEx }) },
  usable: { type: 9, flag: 'bP1', write: (interactable: boolean) => ({ button: { interactable } }) },
  help: { type: 12, flag: 'bP1', write: (sysId: number) => ({ helpComp: { sysId } }) },
  allGrey: { type: 15, flag: 'bP1', write: (enableGrey: boolean) => ({ greyComp: { enableGrey } }) },
  rowGap: { type: 3, write: (spacingY: number) => ({ layout: { spacingY } }) },
  state: { type: 7, write: (svState: number) => ({ svState }) },
};

function colorOf(colour: string) {
  const [r, g, b, a] = channels(colour);
  return { r, g, b, a };
}

const framePath = (path: string) => `${fullPath(path)}/spriteFrame`;

/**
 * Returns the fields of a `StateView` that switches between looks, numbered from 0:
 * `states({ of: face, image: ['ui/x/off', 'ui/x/on'] }, { of: star, shown: [false, true] })`
 */
export function states(...looks: readonly Looks[]): { StateList: readonly ItemSource[]; Data: string } {
  const changes = looks.flatMap(({ of, ...ways }) =>
    Object.entries(ways).map(([way, values]) => ({
      of,
      kind: KINDS[way],
      values: values as EachState<never>,
    })),
  );
  const count = Math.max(0, ...changes.map(({ values }) => values.length));
  const table = Array.from({ length: count }, (_, state) => [
    state,
    changes.map(({ kind, values }) => (values[state] == null ? null : kind.write(values[state]))),
  ]);
  return {
    StateList: changes.map(({ of, kind: { type, flag } }) => ({
      target: of.node,
      type,
      bP1: flag === 'bP1',
      bP2: flag === 'bP2',
      bP3: flag === 'bP3',
      bP4: flag === 'bP4',
    })),
    Data: JSON.stringify(Object.fromEntries(table)),
  };
}

/**
 * The looks of a place in a ranking: 0 taken, 1 free. It starts in a third, empty one, as nobody is known before the
 * server's answer.
 */
export const placeStates = (place: Looks['of'], who: Looks['of'], free: Looks['of']) => ({
  ...states(
    { of: place, shown: [true, true, false] },
    { of: who, shown: [true, false, false] },
    { of: free, shown: [false, true, false] },
  ),
  _curstate: 2,
});
