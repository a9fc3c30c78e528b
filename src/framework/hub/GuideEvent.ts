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
 * How the tutorial hears what happens: it never polls the game. Whoever makes something happen that a step may wait
 * for says so here; without a tutorial nobody listens.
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

  /** Hears only the next one. */
  addOnceNotify(id: GuideEventId, call: Listener, target: object): void {
    this.add(id, { call, target, once: true });
  }

  /** Takes all of the target's listeners off. An `emit` under way still calls them. */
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

  /** As `emit`, and gives what the listeners answer, in their order. */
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

  /** Always a new list: an `emit` may be on its way through the old one. */
  private keep(id: GuideEventId, stays: (notify: Notify) => boolean): void {
    this.notifies.set(id, (this.notifies.get(id) ?? []).filter(stays));
  }
}
