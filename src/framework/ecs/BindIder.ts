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
  #bound = new Map<number, Event[]>();
  #owned = new WeakMap<Listener, Event[]>();
  #spare: Event[] = [];
  /** The last message of each id for those who were inactive. */
  #missed = new WeakMap<Listener, Map<number, Missed>>();

  /** Binds what the object's own class declares; once for each object. */
  activeBind(who: Listener): void {
    for (const { mId, method } of getBindings(who.constructor) ?? []) {
      const event = this.getEvent(who, method);
      this.#bound.set(mId, [...(this.#bound.get(mId) ?? []), event]);
      this.#owned.set(who, [...(this.#owned.get(who) ?? []), event]);
    }
  }

  getEvent(who: Listener, method: Handler): Event {
    return Object.assign(this.#spare.pop() ?? new Event(), { who, method });
  }

  dispatch(mId: number, message: Message): void {
    // Binding makes new lists: who comes meanwhile hears the next message.
    for (const event of this.#bound.get(mId) ?? []) {
      if (event.isDispose) this.#drop(mId, event);
      else if (event.isEnable) event.invoke(message);
      else this.#keep(mId, { event, message });
    }
  }

  /** Hands an object that became active what it missed. */
  _dispatchUnActive(who: Listener): void {
    const missed = this.#missed.get(who);
    this.#missed.delete(who);
    if (!missed || IS_ENTITY_NULL_OR_DESTROY(who)) return;
    const bindings = getBindings((who as object).constructor) ?? [];
    for (const [mId, { event, message }] of missed)
      if (event.who === who && bindings.find((binding) => binding.mId === mId)?.replays)
        event.invoke(message);
  }

  _clearUnActive(who: Listener): void {
    this.#missed.delete(who);
    this._unBind(who);
  }

  /** The records leave their lists at the next message of their id. */
  _unBind(who: Listener): void {
    // One that a message found without an object may serve another by now.
    for (const event of this.#owned.get(who) ?? []) if (event.who === who) event.recly();
    this.#owned.delete(who);
  }

  unAllBind(): void {
    for (const events of this.#bound.values()) for (const event of events) event.recly();
    this.#bound.clear();
  }

  #drop(mId: number, event: Event): void {
    const events = this.#bound.get(mId) ?? [];
    // A message that was sent within this one may have dropped it already.
    if (!events.includes(event)) return;
    this.#bound.set(
      mId,
      events.filter((other) => other !== event),
    );
    event.recly();
    this.#spare.push(event);
  }

  #keep(mId: number, missed: Missed): void {
    const { who } = missed.event;
    const byId = this.#missed.get(who!) ?? new Map<number, Missed>();
    this.#missed.set(who!, byId.set(mId, missed));
  }
}
