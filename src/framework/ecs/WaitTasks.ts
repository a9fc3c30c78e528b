import { logError } from './ecsLog';
import type { Entity } from './Entity';

/** What an entity waits for before it goes on, by the name of the moment. */
export class WaitTasks {
  #tasks = new WeakMap<Entity, Map<string, Promise<unknown>[]>>();

  add(entity: Entity, key: string, task: Promise<unknown>): void {
    const byKey = this.#tasks.get(entity) ?? new Map<string, Promise<unknown>[]>();
    this.#tasks.set(entity, byKey.set(key, [...(byKey.get(key) ?? []), task]));
  }

  /** One that fails is logged and counts as ended. */
  async wait(entity: Entity, key: string): Promise<void> {
    const byKey = this.#tasks.get(entity);
    await Promise.all((byKey?.get(key) ?? []).map((task) => task.catch(logError)));
    byKey?.delete(key);
  }
}
