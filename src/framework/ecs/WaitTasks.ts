import { logError } from './ecsLog';
import type { Entity } from './Entity';

/** A task that is already running, or a function that starts one when all running tasks have ended. */
export type WaitTask = Promise<unknown> | (() => Promise<unknown>);

/** The moment between the `onShowBefore` hooks and the first showing, at which an entity waits for its tasks. */
export const BEFORE_FIRST_FRAME = 'onShowBefore_after';

const ended = (tasks: readonly Promise<unknown>[]) => Promise.all(tasks.map((task) => task.catch(logError)));

/** The tasks that entities wait for, by the name of the moment at which they wait. */
export class WaitTasks {
  private tasks = new WeakMap<Entity, Map<string, WaitTask[]>>();

  add(entity: Entity, key: string, task: WaitTask): void {
    const byKey = this.tasks.get(entity) ?? new Map<string, WaitTask[]>();
    this.tasks.set(entity, byKey.set(key, [...(byKey.get(key) ?? []), task]));
  }

  /** Waits for all tasks of this moment. A task that fails is logged and counts as ended. */
  async wait(entity: Entity, key: string): Promise<void> {
    const byKey = this.tasks.get(entity);
    const tasks = byKey?.get(key) ?? [];
    await ended(tasks.filter((task) => typeof task !== 'function'));
    await ended(tasks.filter((task) => typeof task === 'function').map((begin) => begin()));
    byKey?.delete(key);
  }
}
