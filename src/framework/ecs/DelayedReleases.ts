import { clock, type Timer } from '../../engine';
import { managers } from '../managers';
import type { Entity } from './Entity';

/** Releases the resources of closed entities after their `unloadDelay`. */
export class DelayedReleases {
  private timers = new Map<Entity, Timer>();

  release(entity: Entity): void {
    if (entity.unloadDelay === undefined) managers.LoadUser.UNLOADUSER(entity);
    else
      this.timers.set(
        entity,
        clock.after(entity.unloadDelay, () => this.releaseNow(entity)),
      );
  }

  releaseAll(): void {
    for (const entity of this.timers.keys()) this.releaseNow(entity);
  }

  private releaseNow(entity: Entity): void {
    this.timers.get(entity)?.stop();
    this.timers.delete(entity);
    managers.LoadUser.UNLOADUSER(entity);
  }
}
