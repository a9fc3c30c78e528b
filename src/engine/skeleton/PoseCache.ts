import { Pose } from './Pose';
import type { RestPose } from './RestPose';
import type { SkeletonAnimation } from './SkeletonAnimation';

/** Poses per second of an animation. */
const RATE = 60;

/** Keeps calculated poses, so that figures with the same movement share the work. */
export class PoseCache {
  private poses = new Map<SkeletonAnimation, Pose[]>();

  /** Forgets all poses; figures that use the cache calculate them again. */
  clear(): void {
    this.poses.clear();
  }

  /** Only for the engine: the pose nearest to a time. */
  pose(rest: RestPose, animation: SkeletonAnimation, time: number): Pose {
    let poses = this.poses.get(animation);
    if (poses === undefined) this.poses.set(animation, (poses = []));
    const index = Math.round(time * RATE);
    return (poses[index] ??= makePose(rest, animation, index / RATE));
  }
}

function makePose(rest: RestPose, animation: SkeletonAnimation, time: number): Pose {
  const pose = new Pose(rest);
  animation.write(time, pose.numbers);
  pose.place();
  return pose;
}
