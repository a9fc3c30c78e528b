import type { ComponentName, EasingName } from '../src/engine';
import type { ClipData, ClipEvent, ClipTrack } from '../src/engine/clips/ClipData';
import type { Fields } from './prefab';

type Key<V> = readonly [seconds: number, value: V, easing?: EasingName];
type Keys<V> = readonly Key<V>[];

interface NodeTracks {
  x?: Keys<number>;
  y?: Keys<number>;
  /** Scales width and height. */
  scale?: Keys<number>;
  scaleX?: Keys<number>;
  scaleY?: Keys<number>;
  angle?: Keys<number>;
  /** 0 to 255. */
  opacity?: Keys<number>;
  width?: Keys<number>;
  height?: Keys<number>;
  active?: Keys<boolean>;
}

type FieldKeys<C> = { [F in keyof Fields<C>]?: Keys<NonNullable<Fields<C>[F]>> };
type ComponentTracks = { [K in ComponentName]?: FieldKeys<Components[K]> };

/** The tracks of one node: those of its own fields, and by class those of its components. */
export type Tracks = NodeTracks & ComponentTracks;
/** The tracks of several nodes, by their paths. */
export type Nodes = Readonly<Record<string, Tracks>>;

interface Options extends Pick<ClipData, 'wrap' | 'speed'> {
  /** The methods called on the components of the animated node. */
  events?: readonly ClipEvent[];
}

/**
 * An animation clip. Its tracks are named by the path from the animated node down ("" is that node itself), then by
 * the node's own fields, or by a component's class and its fields. A key says when, which value, and how it is
 * reached: `{ 'box/icon': { scale: [[0, 0.5], [0.2, 1, 'backOut']], Sprite: { color: [[0, color('#FFFFFF')]] } } }`
 */
export function animation(length: number, nodes: Nodes, { events, ...options }: Options = {}): ClipData {
  const tracks = Object.entries(nodes).flatMap(([node, fields]) => tracksOf(node, fields));
  for (const { node, field, keys } of tracks) checkTimes(length, keys, `${node || 'the node'}, ${field}`);
  if (events) checkTimes(length, events, 'events');
  return { length, ...options, tracks, ...(events && { events }) };
}

function tracksOf(node: string, fields: Tracks): ClipTrack[] {
  return Object.entries(fields).flatMap(([name, value]): ClipTrack[] => {
    if (Array.isArray(value)) return [{ node, field: name, keys: value as Keys<unknown> }];
    const ofComponent = Object.entries(value as Record<string, Keys<unknown>>);
    return ofComponent.map(([field, keys]) => ({ node, component: name, field, keys }));
  });
}

function checkTimes(length: number, keys: readonly (readonly [number, ...unknown[]])[], where: string): void {
  let last = 0;
  for (const [seconds] of keys) {
    if (!(seconds >= last && seconds <= length))
      throw new Error(`${where}: ${seconds} s comes after ${last} s in a clip of ${length} s`);
    last = seconds;
  }
}
