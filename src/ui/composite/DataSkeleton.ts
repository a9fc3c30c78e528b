import type { SkeletonView } from '../skeleton/SkeletonView';

/** A place for one hero's figure on a screen: `UtilUI.updateHeroSkeleton` keeps it. */
export class DataSkeleton {
  /** Which figure it shows, or will when that has been loaded. */
  skeletonId: number | null = null;
  skeleton: SkeletonView | null = null;
  /** Counts the figures that were asked for. */
  wishes = 0;
}
