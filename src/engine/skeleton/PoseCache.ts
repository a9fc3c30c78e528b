import { Pose } from './Pose';
import type { RestPose } from './RestPose';
import type { SkeletonAnimation } from './SkeletonAnimation';

/** Poses kept for a second. */
const RATE = 60;

/** Poses that were worked out before, so that figures that move alike share the work. */
export class PoseCache {
  private poses = new Map<SkeletonAnimation, Pose[]>();

  /** Forgets all; figures that still use it begin anew. */
  clear(): void {
    this.poses.clear();
  }

  /** For the layer: the one nearest to a time. */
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
