import { Effect, type Line, Lines } from './Lines';
import { colorNumbers, type RestPose } from './RestPose';
import type { AnimationJson, BoneTimelines, SlotTimelines } from './SkeletonJson';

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

  /** It changes the colours of slots. */
  readonly tints: boolean;

  private readonly bones: Lines;
  /** Which number of the pose each line moves. */
  private readonly boneIndices: Int32Array;
  private readonly colors: Lines;
  private readonly colorIndices: Int32Array;

  constructor(
    readonly name: string,
    { bones = {}, slots = {}, events = [] }: AnimationJson,
    private readonly rest: RestPose,
  ) {
    this.eventNames = events.map((event) => event.name);
    this.eventTimes = events.map(timeOf);
    const motion = motionOf(bones);
    this.bones = motion.lines;
    this.boneIndices = Int32Array.from(motion.moved, ({ bone, part }) => {
      return rest.ofBone(rest.boneIndex(bone)) + part;
    });
    const colors = colorLines(rest, slots);
    this.colors = new Lines(colors);
    this.colorIndices = Int32Array.from(colors, ({ index }) => index);
    this.tints = colors.length > 0;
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
    const rest = this.rest.numbers;
    this.bones.write(time, this.boneIndices, rest, numbers);
    if (this.tints) this.colors.write(time, this.colorIndices, rest, numbers);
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

/** The lines of all bones of an animation, and which number of which bone each of them moves. */
interface Motion {
  readonly lines: Lines;
  readonly moved: readonly { readonly bone: string; readonly part: number }[];
}

const motions = new WeakMap<object, Motion>();

/** Made once for all figures that share the animation. */
function motionOf(bones: Readonly<Record<string, BoneTimelines>>): Motion {
  let motion = motions.get(bones);
  if (motion === undefined) {
    const lines = Object.entries(bones).flatMap(([bone, timelines]) =>
      linesOf(timelines).map((line) => ({ ...line, bone })),
    );
    motions.set(bones, (motion = { lines: new Lines(lines), moved: lines }));
  }
  return motion;
}

/** `part` counts the numbers of a bone as in `RestPose`. */
function linesOf({ translate = [], rotate = [], scale = [] }: BoneTimelines): (Line & { part: number })[] {
  const added = { rest: 0, effect: Effect.ADD };
  const multiplied = { rest: 1, effect: Effect.MULTIPLY };
  return [
    { part: 0, ...added, keys: translate, values: translate.map(({ x = 0 }) => x) },
    { part: 1, ...added, keys: translate, values: translate.map(({ y = 0 }) => y) },
    { part: 2, ...added, keys: rotate, values: shortWays(rotate) },
    { part: 3, ...multiplied, keys: scale, values: scale.map(({ x = 1 }) => x) },
    { part: 4, ...multiplied, keys: scale, values: scale.map(({ y = 1 }) => y) },
  ].filter(({ keys }) => keys.length > 0);
}

/** One each for the red, green, blue and alpha of a slot; `index` is that number's in the pose. */
function colorLines(
  rest: RestPose,
  slots: Readonly<Record<string, SlotTimelines>>,
): (Line & { index: number })[] {
  return Object.entries(slots).flatMap(([slot, { color: keys = [] }]) => {
    if (keys.length === 0) return [];
    const first = rest.ofSlot(rest.slotIndex(slot));
    const colors = keys.map(({ color }) => colorNumbers(color));
    return [0, 1, 2, 3].map((part) => ({
      index: first + part,
      keys,
      values: colors.map((color) => color[part]!),
      rest: rest.numbers[first + part]!,
      effect: Effect.REPLACE,
    }));
  });
}

/** The same angles, none more than half a turn from the one before. */
function shortWays(keys: NonNullable<BoneTimelines['rotate']>): number[] {
  let before = 0;
  return keys.map(({ angle = 0 }) => (before = angle - 360 * Math.round((angle - before) / 360)));
}
