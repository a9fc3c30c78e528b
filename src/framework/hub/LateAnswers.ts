import { clock } from '../../engine';
import type { Message } from '../ecs/Message';

interface Waiting {
  readonly msgId: number;
  readonly since: number;
  /** Receives the answer, or null when a later caller waits for it instead. */
  take: (answer: Message | null) => void;
}

/**
 * Players tap again when an answer is late. The same request is then not sent a second time, because it might buy the
 * same thing twice: the latest caller gets the answer to the first one.
 */
export class LateAnswers {
  /** The requests that have no answer yet, by message id and body; of equal ones the latest */
  private readonly requests = new Map<string, Waiting>();

  /** `patience` is the time in milliseconds after which an answer is late. */
  constructor(private readonly patience: number) {}

  isAwaited(msgId: number): boolean {
    return [...this.requests.values()].some((request) => request.msgId === msgId);
  }

  /** Resolves with the answer, or with null when the same request was made again meanwhile. */
  ask(msgId: number, body: unknown, send: () => Promise<Message>): Promise<Message | null> {
    const key = `${msgId} ${JSON.stringify(body ?? {})}`;
    const first = this.requests.get(key);
    return new Promise((take) => {
      if (first && clock.now - first.since >= this.patience) {
        first.take(null);
        first.take = take;
        return;
      }
      const request: Waiting = { msgId, since: clock.now, take };
      this.requests.set(key, request);
      void send().then((answer) => {
        if (this.requests.get(key) === request) this.requests.delete(key);
        request.take(answer);
      });
    });
  }
}
