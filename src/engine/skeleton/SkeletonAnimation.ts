import { type Channel, Line } from './Channel';
import { colorNumbers, type RestPose } from './RestPose';
import type { AnimationJson, BoneTimelines, KeyJson, SlotTimelines } from './SkeletonJson';

/** The pictures that a slot shows one after another. */
interface Show {
  readonly slot: number;
  readonly times: readonly number[];
  readonly names: readonly (string | null)[];
}

/** How a figure moves: its numbers at every moment, the pictures in some slots, and events. */
export class SkeletonAnimation {
  /** Seconds. */
  readonly duration: number;
  readonly eventNames: readonly string[];
  readonly eventTimes: readonly number[];
  readonly shows: readonly Show[];

  readonly #channels: readonly Channel[];

  constructor(
    readonly name: string,
    { bones = {}, slots = {}, events = [] }: AnimationJson,
    rest: RestPose,
  ) {
    this.eventNames = events.map((event) => event.name);
    this.eventTimes = events.map(timeOf);
    this.#channels = [
      ...Object.entries(bones).flatMap(([bone, lines]) => boneChannels(rest, bone, lines)),
      ...Object.entries(slots).flatMap(([slot, lines]) => colorChannels(rest, slot, lines)),
    ];
    this.shows = Object.entries(slots).flatMap(([slot, { attachment }]) => {
      if (attachment === undefined) return [];
      const names = attachment.map(({ name }) => name);
      return { slot: rest.slotIndex(slot), times: attachment.map(timeOf), names };
    });
    const lines = [...Object.values(bones), ...Object.values(slots)].flatMap((all) => Object.values(all));
    this.duration = Math.max(0, ...lines.flat().map(timeOf), ...this.eventTimes);
  }

  /** Writes the numbers that it moves; the others stay. */
  write(time: number, numbers: Float64Array): void {
    const channels = this.#channels;
    for (let i = 0; i < channels.length; i++) {
      const { index, base, factor, line } = channels[i]!;
      numbers[index] = base + factor * line.valueAt(time);
    }
  }
}

/** The picture that a slot shows at a time; nothing as long as the animation leaves it alone. */
export function shownAt({ times, names }: Show, time: number): string | null | undefined {
  let next = 0;
  while (next < times.length && times[next]! <= time) next++;
  return names[next - 1];
}

function timeOf({ time = 0 }: { readonly time?: number }): number {
  return time;
}

function boneChannels(rest: RestPose, bone: string, { rotate, translate, scale }: BoneTimelines): Channel[] {
  const first = rest.ofBone(rest.boneIndex(bone));
  const added = (index: number, line: Line): Channel => ({
    index,
    line,
    base: rest.numbers[index]!,
    factor: 1,
  });
  const multiplied = (index: number, line: Line): Channel => ({
    index,
    line,
    base: 0,
    factor: rest.numbers[index]!,
  });
  return [
    ...linesOf(translate, translations).map((line, i) => added(first + i, line)),
    ...linesOf(rotate, rotations).map((line) => added(first + 2, line)),
    ...linesOf(scale, scales).map((line, i) => multiplied(first + 3 + i, line)),
  ];
}

const translations = (keys: NonNullable<BoneTimelines['translate']>): Line[] => [
  new Line(
    keys,
    keys.map(({ x = 0 }) => x),
    0,
  ),
  new Line(
    keys,
    keys.map(({ y = 0 }) => y),
    0,
  ),
];
const rotations = (keys: NonNullable<BoneTimelines['rotate']>): Line[] => [
  new Line(keys, shortWays(keys), 0),
];
const scales = (keys: NonNullable<BoneTimelines['scale']>): Line[] => [
  new Line(
    keys,
    keys.map(({ x = 1 }) => x),
    1,
  ),
  new Line(
    keys,
    keys.map(({ y = 1 }) => y),
    1,
  ),
];

const known = new WeakMap<readonly KeyJson[], readonly Line[]>();

/** Made once for all figures that share these keys. */
function linesOf<K extends readonly KeyJson[]>(
  keys: K | undefined,
  make: (keys: K) => Line[],
): readonly Line[] {
  if (!keys?.length) return [];
  let lines = known.get(keys);
  if (lines === undefined) known.set(keys, (lines = make(keys)));
  return lines;
}

function colorChannels(rest: RestPose, slot: string, { color: keys }: SlotTimelines): Channel[] {
  if (!keys?.length) return [];
  const first = rest.ofSlot(rest.slotIndex(slot));
  const colors = keys.map(({ color }) => colorNumbers(color));
  return [0, 1, 2, 3].map((part) => {
    const index = first + part;
    const values = colors.map((color) => color[part]!);
    return { index, base: 0, factor: 1, line: new Line(keys, values, rest.numbers[index]!) };
  });
}

/** The same angles, none more than half a turn from the one before. */
function shortWays(keys: NonNullable<BoneTimelines['rotate']>): number[] {
  let before = 0;
  return keys.map(({ angle = 0 }) => (before = angle - 360 * Math.round((angle - before) / 360)));
}
