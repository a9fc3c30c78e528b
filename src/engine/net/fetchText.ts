export interface HttpRequest {
  readonly method: 'GET' | 'POST';
  readonly address: string;
  readonly header?: readonly [name: string, value: string];
  /** The body, sent unchanged. */
  readonly body?: string;
  /** In milliseconds; the default is 10000. */
  readonly timeout?: number;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
}

/** Sends a request; rejects when there is no answer, or when the signal aborts it. */
export type HttpCarrier = (request: HttpRequest, signal: AbortSignal) => Promise<HttpAnswer>;

export const fetchText: HttpCarrier = async ({ address, method, header, body }, signal) => {
  const headers = header && [[...header] as [string, string]];
  const response = await fetch(address, { method, headers, body: body || undefined, signal });
  return { status: response.status, text: await response.text() };
};
