/**
 * A figure of jointed pictures in its common JSON form: as much of it as the player reads. Lengths are design units,
 * y up; angles are degrees, counter-clockwise; colours are "rrggbbaa"; what is absent changes nothing.
 */
export interface SkeletonJson {
  /** Parents before their children. */
  readonly bones: readonly BoneJson[];
  /** From back to front. */
  readonly slots: readonly SlotJson[];
  /** What another skin lacks is taken from "default". */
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
  /** The one of the slot's attachments that is shown at first. */
  readonly attachment?: string;
  readonly color?: string;
}

export interface SkinJson {
  readonly name: string;
  /** By slot, then by attachment. */
  readonly attachments: Readonly<Record<string, Readonly<Record<string, AttachmentJson>>>>;
}

/** A picture whose middle lies at x, y of the slot's bone. */
export interface AttachmentJson {
  /** The picture's name; the attachment's own unless given. */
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

/** Lasts until its last key. */
export interface AnimationJson {
  readonly bones?: Readonly<Record<string, BoneTimelines>>;
  readonly slots?: Readonly<Record<string, SlotTimelines>>;
  readonly events?: readonly { readonly time?: number; readonly name: string }[];
}

/** All relative to the bone at rest: angles and lengths are added, scales multiplied. */
export interface BoneTimelines {
  /** The short way round: a full turn needs keys on its way. */
  readonly rotate?: readonly (KeyJson & { readonly angle?: number })[];
  readonly translate?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
  readonly scale?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
}

export interface SlotTimelines {
  readonly attachment?: readonly { readonly time?: number; readonly name: string | null }[];
  readonly color?: readonly (KeyJson & { readonly color: string })[];
}

export interface KeyJson {
  /** Seconds; 0 unless given. */
  readonly time?: number;
  /**
   * The way to the next key: even unless given. A number is the first of the four, `curve`, `c2`, `c3`, `c4`, that
   * style sheets call a cubic-bezier; the others are 0, 1 and 1 unless given.
   */
  readonly curve?: 'stepped' | number;
  readonly c2?: number;
  readonly c3?: number;
  readonly c4?: number;
}
