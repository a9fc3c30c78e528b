import { logError } from './ecsLog';
import type { Entity } from './Entity';

/** One that runs already, or one that begins once those have ended. */
export type WaitTask = Promise<unknown> | (() => Promise<unknown>);

const ended = (tasks: readonly Promise<unknown>[]) => Promise.all(tasks.map((task) => task.catch(logError)));

/** What an entity waits for before it goes on, by the name of the moment. */
export class WaitTasks {
  private tasks = new WeakMap<Entity, Map<string, WaitTask[]>>();

  add(entity: Entity, key: string, task: WaitTask): void {
    const byKey = this.tasks.get(entity) ?? new Map<string, WaitTask[]>();
    this.tasks.set(entity, byKey.set(key, [...(byKey.get(key) ?? []), task]));
  }

  /** One that fails is logged and counts as ended. */
  async wait(entity: Entity, key: string): Promise<void> {
    const byKey = this.tasks.get(entity);
    const tasks = byKey?.get(key) ?? [];
    await ended(tasks.filter((task) => typeof task !== 'function'));
    await ended(tasks.filter((task) => typeof task === 'function').map((begin) => begin()));
    byKey?.delete(key);
  }
}
