import type { SpriteFrame } from '../assets/SpriteFrame';
import { Color } from '../math/Color';
import type { AttachmentJson } from './SkeletonJson';

/** The pictures of a figure by name. */
export type Parts = Readonly<Record<string, SpriteFrame | null>>;

/** A picture that a slot of the figure can show. */
export class Attachment {
  /** Maps the unit square, with its lower left corner at (0, 0), to the bone's space: six numbers as in `Matrix`. */
  readonly place: Float64Array;
  readonly color: Color;

  private readonly picture: string;
  private foundFrame: SpriteFrame | null = null;

  constructor(
    readonly name: string,
    private readonly parts: Parts,
    { path, x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, width, height, color = '' }: AttachmentJson,
  ) {
    this.picture = path ?? name;
    const turn = (rotation * Math.PI) / 180;
    const a = Math.cos(turn) * scaleX * width;
    const b = Math.sin(turn) * scaleX * width;
    const c = -Math.sin(turn) * scaleY * height;
    const d = Math.cos(turn) * scaleY * height;
    this.place = Float64Array.of(a, b, c, d, x - (a + c) / 2, y - (b + d) / 2);
    this.color = Color.parse(color);
  }

  /** Null while the picture is missing; it may be loaded later. */
  get frame(): SpriteFrame | null {
    return (this.foundFrame ??= this.parts[this.picture] ?? null);
  }
}
