import { getBindings, type Handler } from './Bind';
import { Event, type Listener } from './Event';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import type { Message } from './Message';

interface Missed {
  event: Event;
  message: Message;
}

/** Delivers messages to the methods that live objects bound with `BindId`. */
export class BindIder {
  /**
   * Bound methods by message id. Lists are replaced, not changed:
   * objects bound during a delivery only hear the next message.
   */
  private bound = new Map<number, readonly Event[]>();
  /** The last message of each id for objects that were inactive. */
  private missed = new WeakMap<Listener, Map<number, Missed>>();

  /** Binds the methods that the object's own class declares. Call it once for each object. */
  activeBind(who: Listener): void {
    for (const { mId, method } of getBindings(who.constructor) ?? [])
      this.bound.set(mId, [...this.eventsOf(mId), this.getEvent(who, method)]);
  }

  getEvent(who: Listener, method: Handler): Event {
    return Object.assign(new Event(), { who, method });
  }

  dispatch(mId: number, message: Message): void {
    for (const event of this.eventsOf(mId)) {
      if (event.isDispose) this.drop(mId, event);
      else if (event.isEnable) event.invoke(message);
      else this.keep(mId, { event, message });
    }
  }

  /** Delivers to an object that became active the messages that it missed. */
  _dispatchUnActive(who: Listener): void {
    const missed = this.missed.get(who);
    this.missed.delete(who);
    if (!missed || IS_ENTITY_NULL_OR_DESTROY(who)) return;
    const bindings = getBindings((who as object).constructor) ?? [];
    for (const [mId, { event, message }] of missed)
      if (bindings.find((binding) => binding.mId === mId)?.replays) event.invoke(message);
  }

  /** Called when the object has been destroyed. */
  _clearUnActive(who: Listener): void {
    this.missed.delete(who);
    this._unBind(who);
  }

  _unBind(who: Listener): void {
    for (const { mId } of getBindings(who.constructor) ?? [])
      for (const event of this.eventsOf(mId)) if (event.who === who) this.drop(mId, event);
  }

  unAllBind(): void {
    for (const events of this.bound.values()) for (const event of events) event.recly();
    this.bound.clear();
  }

  private eventsOf(mId: number): readonly Event[] {
    return this.bound.get(mId) ?? [];
  }

  /** The event is cleared as well, because a running delivery may still reach it. */
  private drop(mId: number, event: Event): void {
    event.recly();
    const rest = this.eventsOf(mId).filter((other) => other !== event);
    if (rest.length > 0) this.bound.set(mId, rest);
    else this.bound.delete(mId);
  }

  private keep(mId: number, missed: Missed): void {
    const { who } = missed.event;
    const byId = this.missed.get(who!) ?? new Map<number, Missed>();
    this.missed.set(who!, byId.set(mId, missed));
  }
}
