import { attempt } from './errors';
import { isValid } from './isValid';
import type { ComponentName } from './registry';
import type { SceneNode } from './SceneNode';

type Method = (...args: unknown[]) => unknown;

/** A call that a prefab stores: a method, by name, of a component, by class name, on a node. */
export class EventHandler {
  constructor(
    public target: SceneNode | null = null,
    public component = '',
    public method = '',
    /** Handed over last, unless empty. */
    public data = '',
  ) {}

  /** Gives what the method gives. Nothing happens when node, component or method is missing. */
  call(argument?: unknown): unknown {
    if (!isValid(this.target)) return undefined;
    const component = this.target.getComponent(this.component as ComponentName) as object | null;
    const method = (component as Record<string, unknown> | null)?.[this.method];
    if (typeof method !== 'function') return undefined;
    const args = argument == null ? [] : [argument];
    if (this.data) args.push(this.data);
    return (method as Method).apply(component, args);
  }

  /** In order; each gets the same argument, and an error ends only that one. */
  static callAll(handlers: readonly EventHandler[], argument?: unknown): void {
    for (const handler of [...handlers]) attempt(() => handler.call(argument));
  }
}
