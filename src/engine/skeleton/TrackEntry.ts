import type { SkeletonAnimation } from './SkeletonAnimation';

/** One showing of an animation, as listeners get it. */
export class TrackEntry {
  constructor(
    readonly track: number,
    readonly animation: SkeletonAnimation,
    readonly loop: boolean,
    /** Seconds after the start of what is shown before it. */
    readonly begin: number,
  ) {}

  /** The animation's. */
  get name(): string {
    return this.animation.name;
  }
}
