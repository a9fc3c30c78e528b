import type { SkeletonAnimation } from './SkeletonAnimation';

/** One showing of an animation, passed to listeners. */
export class TrackEntry {
  constructor(
    readonly track: number,
    readonly animation: SkeletonAnimation,
    readonly loop: boolean,
    /** When the animation starts, in seconds after the start of the previous one. */
    readonly begin: number,
  ) {}

  /** The name of the animation. */
  get name(): string {
    return this.animation.name;
  }
}
