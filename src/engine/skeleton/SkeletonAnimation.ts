import { Channel } from './Channel';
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
    for (let i = 0; i < channels.length; i++) numbers[channels[i]!.index] = channels[i]!.valueAt(time);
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
  return [
    ...channel(rest, first, translate, ({ x = 0 }, base) => base + x),
    ...channel(rest, first + 1, translate, ({ y = 0 }, base) => base + y),
    ...channel(rest, first + 2, rotate && shortWays(rotate), ({ angle }, base) => base + angle),
    ...channel(rest, first + 3, scale, ({ x = 1 }, base) => base * x),
    ...channel(rest, first + 4, scale, ({ y = 1 }, base) => base * y),
  ];
}

function colorChannels(rest: RestPose, slot: string, { color: keys }: SlotTimelines): Channel[] {
  const first = rest.ofSlot(rest.slotIndex(slot));
  return [0, 1, 2, 3].flatMap((part) =>
    channel(rest, first + part, keys, ({ color }) => colorNumbers(color)[part]!),
  );
}

/** None or one. */
function channel<K extends KeyJson>(
  rest: RestPose,
  index: number,
  keys: readonly K[] | undefined,
  valueOf: (key: K, rest: number) => number,
): Channel[] {
  if (!keys?.length) return [];
  const base = rest.numbers[index]!;
  return [
    new Channel(
      index,
      base,
      keys,
      keys.map((key) => valueOf(key, base)),
    ),
  ];
}

/** The same angles, none more than half a turn from the one before. */
function shortWays(keys: NonNullable<BoneTimelines['rotate']>): (KeyJson & { angle: number })[] {
  let before = 0;
  return keys.map((key) => {
    const { angle = 0 } = key;
    before = angle - 360 * Math.round((angle - before) / 360);
    return { ...key, angle: before };
  });
}
