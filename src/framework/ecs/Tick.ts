import { EcsEvent } from './EcsEvent';
import type { SysEvents } from './EcsEventId';
import type { Entity } from './Entity';

/** Timers of a screen, in seconds. They pause while it is hidden and end with it. */
export const Tick = {
  /**
   * Calls `callback` with the entity as `this`: first after `delay`, then after each
   * `interval`, or every frame if it is 0. `repeat` is the number of calls after the
   * first; -1 for no end. Scheduling the same callback again restarts it.
   */
  schedule(entity: Entity, callback: () => void, interval?: number, repeat?: number, delay?: number): void {
    post('Schedule', [entity, callback, interval, repeat, delay]);
  },

  scheduleOnce(entity: Entity, callback: () => void, delay?: number): void {
    post('ScheduleOnce', [entity, callback, delay]);
  },

  unschedule(entity: Entity, callback: () => void): void {
    post('UnSchedule', [entity, callback]);
  },

  unscheduleAllCallbacks(entity: Entity): void {
    post('UnScheduleAllCallbacks', [entity]);
  },
};

function post<K extends 'Schedule' | 'ScheduleOnce' | 'UnSchedule' | 'UnScheduleAllCallbacks'>(
  name: K,
  args: SysEvents[K],
): void {
  const [{ sceneName, envName }] = args;
  EcsEvent.inst.emitSys(sceneName, envName, name, args);
}
