import { HttpMode, HttpRequest } from './HttpRequest';

/**
 * Requests to web services. They give the answer as JSON value where it is one, else as text ("success" for an empty
 * one), and reject with a text that holds neither query nor body.
 */
export class Http {
  /** `_waits` is for callers that tell whether the player waits; it changes nothing. */
  static get(address: string, _waits = true, timeout = 0, retries = 1): Promise<unknown> {
    return run(new HttpRequest(address, HttpMode.Get), timeout, retries);
  }

  /** The body is a text of name=value pairs joined by "&", sent unchanged. */
  static post(address: string, body: string, _waits = true, timeout = 0, retries = 1): Promise<unknown> {
    return run(new HttpRequest(address, HttpMode.Post, body), timeout, retries);
  }
}

function run(request: HttpRequest, timeout: number, retries: number): Promise<unknown> {
  request.retries = retries;
  if (timeout > 0) request.timeout = timeout;
  return request.run();
}
