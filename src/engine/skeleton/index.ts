import type { JsonAsset } from '../assets/JsonAsset';
import type { SpriteFrame } from '../assets/SpriteFrame';
import { makers, revive } from '../bundles/makers';
import type { Parts } from './Attachment';
import { SkeletonData } from './SkeletonData';
import type { SkeletonJson } from './SkeletonJson';

export type { Attachment } from './Attachment';
export type { PoseCache } from './PoseCache';
export type { Quads } from './Quads';
export { CacheMode, Skeleton } from './Skeleton';
export type { SkeletonAnimation } from './SkeletonAnimation';
export { type Bone, SkeletonData } from './SkeletonData';
export type { SkeletonJson } from './SkeletonJson';
export type { Slot } from './Slot';
export type { TrackEntry } from './TrackEntry';

interface Built {
  readonly skeleton: SkeletonJson;
  /** The mark of a JSON asset, used when several skeletons share their animations. */
  readonly animations?: object;
  /** The marks of the sprite frames. */
  readonly parts: object;
}

makers.set('SkeletonData', ({ skeleton, animations, parts }: Built, find) => {
  const shared = animations && { animations: (revive(animations, find) as JsonAsset).json as never };
  // The frames are looked up when they are shown: a missing one may be loaded later.
  const frames = Object.entries(parts).map(
    ([name, mark]) => [name, { get: () => revive(mark, find) as SpriteFrame | null }] as const,
  );
  const found = Object.defineProperties({}, Object.fromEntries(frames)) as Parts;
  return new SkeletonData({ ...skeleton, ...shared }, found);
});
