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
  readonly frames: SpriteFrame[] = [];
  readonly places: Float32Array;
  /** 0xAABBGGRR, the component's colour included. */
  readonly colors: Uint32Array;

  constructor(most: number) {
    this.places = new Float32Array(most * 6);
    this.colors = new Uint32Array(most);
  }

  /** `bone` and `slot` say where in the pose their numbers begin. */
  add(attachment: Attachment, pose: Pose, bone: number, slot: number, tint: Color): void {
    if (attachment.frame === null) return;
    const i = this.count++;
    this.frames[i] = attachment.frame;
    this.#place(6 * i, pose.places, bone, attachment.place);
    this.#tint(i, pose.numbers, slot, attachment.color, tint);
  }

  /** First as the picture lies on its bone, then as the bone lies. */
  #place(to: number, outer: Float64Array, at: number, inner: Float64Array): void {
    const { places } = this;
    const a = outer[at]!;
    const b = outer[at + 1]!;
    const c = outer[at + 2]!;
    const d = outer[at + 3]!;
    places[to] = a * inner[0]! + c * inner[1]!;
    places[to + 1] = b * inner[0]! + d * inner[1]!;
    places[to + 2] = a * inner[2]! + c * inner[3]!;
    places[to + 3] = b * inner[2]! + d * inner[3]!;
    places[to + 4] = a * inner[4]! + c * inner[5]! + outer[at + 4]!;
    places[to + 5] = b * inner[4]! + d * inner[5]! + outer[at + 5]!;
  }

  #tint(i: number, numbers: Float64Array, slot: number, color: Color, tint: Color): void {
    let r = numbers[slot]!;
    let g = numbers[slot + 1]!;
    let b = numbers[slot + 2]!;
    let a = numbers[slot + 3]!;
    if (color !== Color.WHITE || tint !== Color.WHITE) {
      r *= (color.r * tint.r) / 65025;
      g *= (color.g * tint.g) / 65025;
      b *= (color.b * tint.b) / 65025;
      a *= (color.a * tint.a) / 65025;
    }
    this.colors[i] = (a << 24) | (b << 16) | (g << 8) | r;
  }
}
