import type { Handler } from './Bind';
import { logError } from './ecsLog';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import type { Message } from './Message';

/** An object that receives messages: a screen or a model. */
export interface Listener {
  readonly active?: boolean;
  readonly destroyed?: boolean;
}

/** One method of one object, bound to a message id. */
export class Event {
  who: Listener | null = null;
  method: Handler | null = null;

  get isEnable(): boolean {
    return Boolean(this.who?.active);
  }

  get isDispose(): boolean {
    return IS_ENTITY_NULL_OR_DESTROY(this.who);
  }

  /** Calls the method, but only while its object is active. */
  invoke(message: Message): void {
    if (!this.method || !this.isEnable) return;
    try {
      this.method.call(this.who, message);
    } catch (error) {
      logError(error);
    }
  }

  /** Detaches the method: it receives nothing from now on. */
  recly(): void {
    this.who = null;
    this.method = null;
  }
}
