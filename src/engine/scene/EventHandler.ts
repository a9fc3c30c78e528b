import { attempt } from './errors';
import { isValid } from './isValid';
import type { ComponentName } from './registry';
import type { SceneNode } from './SceneNode';

type Method = (...args: unknown[]) => unknown;

/** A call that a prefab stores: the name of a method, the class name of its component, and the node. */
export class EventHandler {
  constructor(
    public target: SceneNode | null = null,
    public component = '',
    public method = '',
    /** Passed as the last argument, unless empty. */
    public data = '',
  ) {}

  /** Returns what the method returns. Does nothing when node, component or method is missing. */
  call(argument?: unknown): unknown {
    if (!isValid(this.target)) return undefined;
    const component = this.target.getComponent(this.component as ComponentName) as object | null;
    const method = (component as Record<string, unknown> | null)?.[this.method];
    if (typeof method !== 'function') return undefined;
    const args = argument == null ? [] : [argument];
    if (this.data) args.push(this.data);
    return (method as Method).apply(component, args);
  }

  /** Calls the handlers in order with the same argument. An error in one does not stop the others. */
  static callAll(handlers: readonly EventHandler[], argument?: unknown): void {
    for (const handler of [...handlers]) attempt(() => handler.call(argument));
  }
}
