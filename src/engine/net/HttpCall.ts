import { clock } from '../time/Clock';
import { carriers } from './carriers';
import type { HttpAnswer, HttpRequest } from './fetchText';

const TIMEOUT = 10_000;

export type HttpEnd =
  /** The server answered, with any status. */
  | ({ readonly kind: 'done' } & HttpAnswer)
  /** `cause` contains neither the address nor what was sent. */
  | { readonly kind: 'error'; readonly cause: string }
  | { readonly kind: 'time-out' };

/** A running request: `const end = await new HttpCall({ method: 'GET', address }).end`. */
export class HttpCall {
  /** Resolves in every case and never rejects. */
  readonly end: Promise<HttpEnd>;
  private readonly control = new AbortController();
  private finish!: (end: HttpEnd) => void;

  constructor(request: HttpRequest) {
    this.end = new Promise((resolve) => {
      this.finish = resolve;
    });
    const timer = clock.after(request.timeout ?? TIMEOUT, () => this.giveUp({ kind: 'time-out' }));
    timer.lasts = true;
    void this.run(request).then((end) => {
      timer.stop();
      this.finish(end);
    });
  }

  /** Ends the request with an error, unless it has already ended. */
  abort(): void {
    this.giveUp({ kind: 'error', cause: 'aborted' });
  }

  private async run(request: HttpRequest): Promise<HttpEnd> {
    try {
      return { kind: 'done', ...(await carriers.http(request, this.control.signal)) };
    } catch (error) {
      return { kind: 'error', cause: causeOf(error) };
    }
  }

  private giveUp(end: HttpEnd): void {
    this.finish(end);
    this.control.abort();
  }
}

/** Returns only the error's code, because the message may contain the whole address with its keys. */
function causeOf(error: unknown): string {
  const { cause } = error as { cause?: { code?: string } };
  return cause?.code ?? 'network error';
}
