import type { SkeletonView } from '../skeleton/SkeletonView';

/** Holds the hero figure that `UtilUI.updateHeroSkeleton` shows at one place of a screen. */
export class DataSkeleton {
  /** The id of the figure that is shown or loading; null for none. */
  skeletonId: number | null = null;
  skeleton: SkeletonView | null = null;
  /** Counts requests, so that a figure that loads after a newer request is dropped. */
  wishes = 0;
}
