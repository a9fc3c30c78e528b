import { component, type Point, type Skeleton, type TrackEntry, tween, type Tween } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ChickenRunSkeleton: ChickenRunSkeleton;
  }
}

const TRACK = 0;

/** The figure of the chicken that moves around the ring. */
@component('ChickenRunSkeleton')
export class ChickenRunSkeleton extends BaseComponent {
  skeleton!: Skeleton;
  /** Speed factor by animation; animations without an entry play at normal speed. */
  private readonly scales = new Map<string, number>();
  private walk: Tween<object> | null = null;
  private onceDone: (() => void) | null = null;

  override onLoad(): void {
    this.skeleton.events.on('complete', (entry: TrackEntry) => entry.loop || this.endOnce(), this);
    void this.playAni('stand', true);
  }

  get isRuning(): boolean {
    return this.walk !== null;
  }

  /** Moves to a world position at `speed` units a second; speed 0 puts the chicken there at once. */
  async run(to: Point, speed: number): Promise<void> {
    this.walk?.stop();
    this.walk = null;
    const { node } = this;
    if (speed > 0) {
      const { x, y } = node.worldPosition;
      const { x: width, y: height } = node.scale;
      node.setScale(to.x >= x ? Math.abs(width) : -Math.abs(width), height);
      void this.playAni('run', true);
      const walk = tween(node).to(Math.hypot(to.x - x, to.y - y) / speed, { worldPosition: to });
      this.walk = walk;
      await walk.start().done;
      // Another call has sent the chicken elsewhere.
      if (!this.valid || this.walk !== walk) return;
      this.walk = null;
    } else node.worldPosition = to;
    void this.playAni('stand', true);
  }

  /** Resolves at the end of the animation; with a loop, at once. */
  playAni(name: string, loop: boolean): Promise<void> {
    this.endOnce();
    const { skeleton } = this;
    const isPlaying = loop && skeleton.animationOn(TRACK) === name;
    skeleton.timeScale = this.scales.get(name) ?? 1;
    const isThere = isPlaying || skeleton.setAnimation(TRACK, name, loop) !== null;
    if (loop || !isThere) return Promise.resolve();
    return new Promise((resolve) => (this.onceDone = resolve));
  }

  setAniTimeScl(name: string, scale: number): void {
    this.scales.set(name, scale);
    if (this.skeleton.animationOn(TRACK) === name) this.skeleton.timeScale = scale;
  }

  override onDestroy(): void {
    super.onDestroy();
    this.endOnce();
  }

  private endOnce(): void {
    const done = this.onceDone;
    this.onceDone = null;
    done?.();
  }
}
