import { Singleton } from '../ecs/Singleton';
import { GuideEventId } from './GuideEventId';

export { GuideEventId };

type Listener = (...args: any[]) => unknown;

interface Notify {
  call: Listener;
  target: object;
  once: boolean;
}

/**
 * Events for the tutorial, which never polls the game. Code that causes something for which a step may wait emits an
 * event here; without a tutorial there are no listeners.
 *
 * ```ts
 * GuideEvent.inst.emit(GuideEventId.SysPass, SysDefine.S21);
 * ```
 */
export class GuideEvent extends Singleton<GuideEvent>() {
  private readonly notifies = new Map<GuideEventId, Notify[]>();

  addNotify(id: GuideEventId, call: Listener, target: object): void {
    this.add(id, { call, target, once: false });
  }

  /** Adds a listener for the next event only. */
  addOnceNotify(id: GuideEventId, call: Listener, target: object): void {
    this.add(id, { call, target, once: true });
  }

  /** Removes all listeners of the target. A running `emit` still calls them. */
  removeNotify(id: GuideEventId, target: object): void {
    this.keep(id, (notify) => notify.target !== target);
  }

  removeNotifies(id: GuideEventId): void {
    this.notifies.delete(id);
  }

  removeAll(): void {
    this.notifies.clear();
  }

  emit(id: GuideEventId, ...args: unknown[]): void {
    this.require(id, ...args);
  }

  /** Like `emit`, but returns what the listeners answer, in their order. */
  require(id: GuideEventId, ...args: unknown[]): unknown[] {
    const answers: unknown[] = [];
    for (const notify of this.notifies.get(id) ?? []) {
      if (notify.once) this.keep(id, (other) => other !== notify);
      answers.push(notify.call.apply(notify.target, args));
    }
    return answers;
  }

  private add(id: GuideEventId, notify: Notify): void {
    this.notifies.set(id, [...(this.notifies.get(id) ?? []), notify]);
  }

  /** Always makes a new list, because a running `emit` may still use the old one. */
  private keep(id: GuideEventId, stays: (notify: Notify) => boolean): void {
    this.notifies.set(id, (this.notifies.get(id) ?? []).filter(stays));
  }
}
