import type { SpriteFrame } from '../assets/SpriteFrame';
import { makers, revive } from '../bundles/makers';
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
  /** Marks of sprite frames. */
  readonly parts: object;
}

makers.set('SkeletonData', ({ skeleton, parts }: Built, find) => {
  return new SkeletonData(skeleton, revive(parts, find) as Record<string, SpriteFrame | null>);
});
