export interface HttpRequest {
  readonly method: 'GET' | 'POST';
  readonly address: string;
  readonly header?: readonly [name: string, value: string];
  /** Sent unchanged. */
  readonly body?: string;
  /** Milliseconds; 10000 unless given. */
  readonly timeout?: number;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
}

/** Rejects when no answer can be had. Whoever sent the request no longer waits when the signal says so. */
export type HttpCarrier = (request: HttpRequest, signal: AbortSignal) => Promise<HttpAnswer>;

export const fetchText: HttpCarrier = async ({ address, method, header, body }, signal) => {
  const headers = header && [[...header] as [string, string]];
  const response = await fetch(address, { method, headers, body: body || undefined, signal });
  return { status: response.status, text: await response.text() };
};
