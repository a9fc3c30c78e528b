import { HttpCall, type HttpEnd } from '../engine/net/HttpCall';
import { TaEvent } from './TaEvent';
import { TaReport } from './TaReport';

export enum HttpMode {
  Get = 'GET',
  Post = 'POST',
}

/** Converts to its message alone, so that callers can put it into their own reports. */
class HttpFailure extends Error {
  override toString(): string {
    return this.message;
  }
}

/** One request with its attempts. */
export class HttpRequest {
  /** How many attempts may follow the first. */
  retries = 0;
  /** Milliseconds for each attempt. */
  timeout = 10_000;
  /** Without query and body, which may contain keys that must not get into reports */
  private readonly reportAddress: string;

  constructor(
    private readonly address: string,
    private readonly mode = HttpMode.Post,
    private readonly body = '',
  ) {
    this.reportAddress = address.split('?', 1)[0];
  }

  async run(): Promise<unknown> {
    for (let retried = 0; ; retried++) {
      const end = await this.attempt();
      if (end.kind === 'done' && end.status === 200) return readAnswer(end.text);
      this.report(end);
      if (retried >= this.retries) throw new HttpFailure(`${causeOf(end)} url:${this.reportAddress}`);
    }
  }

  private attempt(): Promise<HttpEnd> {
    return new HttpCall({
      method: this.mode,
      address: encodeAddress(this.address),
      header: ['content-type', 'application/x-www-form-urlencoded'],
      body: this.body,
      timeout: this.timeout,
    }).end;
  }

  private report(end: HttpEnd): void {
    const state = end.kind === 'time-out' ? ' timeout' : stateOf(end);
    TaReport.upload(TaEvent.report_TA, { extData: `state:${state} url:${this.reportAddress}` });
  }
}

function stateOf(end: Exclude<HttpEnd, { kind: 'time-out' }>): string {
  return end.kind === 'done' ? String(end.status) : end.cause;
}

function causeOf(end: HttpEnd): string {
  if (end.kind === 'time-out') return 'time out';
  return end.kind === 'done' ? `state:${end.status}` : end.cause;
}

function readAnswer(text: string): unknown {
  if (text === '') return 'success';
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Encodes characters that an address must not contain, and keeps existing escapes. */
function encodeAddress(address: string): string {
  return address.replace(/%(?![\da-f]{2})|[^\w\-.~:/?#[\]@!$&'()*+,;=%]+/gi, encodeURIComponent);
}
