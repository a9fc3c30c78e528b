/**
 * A figure of jointed pictures in its common JSON form, limited to what the player reads. Lengths are in design
 * units, y points up; angles are in degrees, counter-clockwise; colours are "rrggbbaa"; absent values change nothing.
 */
export interface SkeletonJson {
  /** Parents stand before their children. */
  readonly bones: readonly BoneJson[];
  /** In drawing order, from back to front. */
  readonly slots: readonly SlotJson[];
  /** Other skins take what they lack from "default". */
  readonly skins: readonly SkinJson[];
  readonly animations: Readonly<Record<string, AnimationJson>>;
}

export interface BoneJson {
  readonly name: string;
  readonly parent?: string;
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

/** A place for one picture, on a bone. */
export interface SlotJson {
  readonly name: string;
  readonly bone: string;
  /** The name of the attachment that is shown at first. */
  readonly attachment?: string;
  readonly color?: string;
}

export interface SkinJson {
  readonly name: string;
  /** Attachments by slot, then by name. */
  readonly attachments: Readonly<Record<string, Readonly<Record<string, AttachmentJson>>>>;
}

/** A picture whose centre lies at (x, y) in the space of the slot's bone. */
export interface AttachmentJson {
  /** The name of the picture; by default that of the attachment. */
  readonly path?: string;
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly width: number;
  readonly height: number;
  readonly color?: string;
}

/** An animation, which lasts until its last key. */
export interface AnimationJson {
  readonly bones?: Readonly<Record<string, BoneTimelines>>;
  readonly slots?: Readonly<Record<string, SlotTimelines>>;
  readonly events?: readonly { readonly time?: number; readonly name: string }[];
}

/** Changes relative to the bone at rest: angles and lengths are added, scales multiplied. */
export interface BoneTimelines {
  /** Rotations take the shorter way, so a full turn needs keys in between. */
  readonly rotate?: readonly (KeyJson & { readonly angle?: number })[];
  readonly translate?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
  readonly scale?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
}

export interface SlotTimelines {
  readonly attachment?: readonly { readonly time?: number; readonly name: string | null }[];
  readonly color?: readonly (KeyJson & { readonly color: string })[];
}

export interface KeyJson {
  /** In seconds; the default is 0. */
  readonly time?: number;
  /**
   * The curve to the next key, by default linear. A number is the first of the four values of a CSS `cubic-bezier`:
   * `curve`, `c2`, `c3`, `c4`; the defaults of the others are 0, 1 and 1.
   */
  readonly curve?: 'stepped' | number;
  readonly c2?: number;
  readonly c3?: number;
  readonly c4?: number;
}
