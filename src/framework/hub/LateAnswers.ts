import { clock } from '../../engine';
import type { Message } from '../ecs/Message';

interface Waiting {
  readonly body: string;
  readonly since: number;
  /** Receives the answer, or null when a later caller waits for it instead. */
  take: (answer: Message | null) => void;
}

/**
 * Players tap again when an answer is late. The same request is then not sent a second time, because it might buy the
 * same thing twice: the latest caller gets the answer to the first one.
 */
export class LateAnswers {
  /** The latest request of each message id that has no answer yet */
  private readonly requests = new Map<number, Waiting>();

  /** `patience` is the time in milliseconds after which an answer is late. */
  constructor(private readonly patience: number) {}

  isAwaited(msgId: number): boolean {
    return this.requests.has(msgId);
  }

  /** Resolves with the answer, or with null when the same request was made again meanwhile. */
  ask(msgId: number, body: unknown, send: () => Promise<Message>): Promise<Message | null> {
    const text = JSON.stringify(body ?? {});
    const first = this.requests.get(msgId);
    return new Promise((take) => {
      if (first?.body === text && clock.now - first.since >= this.patience) {
        first.take(null);
        first.take = take;
        return;
      }
      const request: Waiting = { body: text, since: clock.now, take };
      this.requests.set(msgId, request);
      void send().then((answer) => {
        if (this.requests.get(msgId) === request) this.requests.delete(msgId);
        request.take(answer);
      });
    });
  }
}
