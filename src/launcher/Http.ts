import { HttpMode, HttpRequest } from './HttpRequest';

/**
 * Requests to web services. They resolve to the answer as a JSON value if it is one, otherwise as text ("success" for
 * an empty answer). They reject with a text that contains neither query nor body.
 */
export class Http {
  /** `_waits` says whether the player waits for the answer; it has no effect. */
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
