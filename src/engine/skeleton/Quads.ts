import type { SpriteFrame } from '../assets/SpriteFrame';
import { Color } from '../math/Color';
import type { Attachment } from './Attachment';
import type { Pose } from './Pose';

/**
 * Pictures from back to front, in rows that are written anew for each drawing: nothing is made. Quad `i` shows
 * `frames[i]`; the six numbers of `places` from `6 * i` on (a, b, c, d, tx, ty as in `Matrix`, y up) bring the unit
 * square to the node, the picture's corner below left from (0, 0) and its corner above right from (1, 1).
 */
export class Quads {
  count = 0;
  /** Another one whenever the frames may be others. */
  version = 0;
  readonly frames: SpriteFrame[] = [];
  readonly places: Float32Array;
  /** 0xAABBGGRR, the component's colour included. */
  readonly colors: Uint32Array;

  // For each picture: how it lies on its bone, its own colour, and where in a pose its bone and its slot begin.
  private readonly inner: Float64Array;
  private readonly own: Color[] = [];
  private readonly bones: Int32Array;
  private readonly slots: Int32Array;

  constructor(most: number) {
    this.places = new Float32Array(most * 6);
    this.colors = new Uint32Array(most);
    this.inner = new Float64Array(most * 6);
    this.bones = new Int32Array(most);
    this.slots = new Int32Array(most);
  }

  /** Begins anew: `add` the pictures, then `place` and `tint` them, in each drawing if need be. */
  clear(): void {
    this.count = 0;
    this.version++;
  }

  /** `bone` and `slot` say where in the pose their numbers begin. */
  add({ frame, place, color }: Attachment, bone: number, slot: number): void {
    if (frame === null) return;
    const i = this.count++;
    this.frames[i] = frame;
    this.inner.set(place, 6 * i);
    this.own[i] = color;
    this.bones[i] = bone;
    this.slots[i] = slot;
  }

  /** Each as it lies on its bone, then as the bone lies. */
  place({ places: outer }: Pose): void {
    const { count, places } = this;
    const inner = this.inner;
    const bones = this.bones;
    for (let i = 0, to = 0; i < count; i++, to += 6) {
      const at = bones[i]!;
      const a = outer[at]!;
      const b = outer[at + 1]!;
      const c = outer[at + 2]!;
      const d = outer[at + 3]!;
      places[to] = a * inner[to]! + c * inner[to + 1]!;
      places[to + 1] = b * inner[to]! + d * inner[to + 1]!;
      places[to + 2] = a * inner[to + 2]! + c * inner[to + 3]!;
      places[to + 3] = b * inner[to + 2]! + d * inner[to + 3]!;
      places[to + 4] = a * inner[to + 4]! + c * inner[to + 5]! + outer[at + 4]!;
      places[to + 5] = b * inner[to + 4]! + d * inner[to + 5]! + outer[at + 5]!;
    }
  }

  tint({ numbers }: Pose, tint: Color): void {
    for (let i = 0; i < this.count; i++) {
      const slot = this.slots[i]!;
      const own = this.own[i]!;
      let r = numbers[slot]!;
      let g = numbers[slot + 1]!;
      let b = numbers[slot + 2]!;
      let a = numbers[slot + 3]!;
      if (own !== Color.WHITE || tint !== Color.WHITE) {
        r *= (own.r * tint.r) / 65025;
        g *= (own.g * tint.g) / 65025;
        b *= (own.b * tint.b) / 65025;
        a *= (own.a * tint.a) / 65025;
      }
      this.colors[i] = (a << 24) | (b << 16) | (g << 8) | r;
    }
  }
}
