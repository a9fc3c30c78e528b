import type { GameServer } from './GameServer';
import { withOwnTables } from './tables';

/** What a request over the web holds: the parts of its path that the pattern catches, and its form. */
type Answer = (server: GameServer, parts: readonly string[], form: URLSearchParams) => object;

interface Service {
  readonly method: 'GET' | 'POST';
  readonly path: RegExp;
  readonly answer: Answer;
}

const services: Service[] = [];

/** A small service beside the game's socket: `onWeb('GET', /^\/question\/list\/(\d+)$/, (server, [id]) => …)`. */
export const onWeb = (method: Service['method'], path: RegExp, answer: Answer): void =>
  void services.push({ method, path, answer });

/** The answer of the service at a path, or nothing. All that it changes is written as one before anybody hears of it. */
export function askService(
  server: GameServer,
  method: Service['method'],
  path: string,
  form = '',
): string | null {
  for (const service of services) {
    const match = service.method === method ? service.path.exec(path) : null;
    if (!match) continue;
    let answer = {};
    withOwnTables(() => {
      answer = server.ledger.together(() =>
        service.answer(server, match.slice(1), new URLSearchParams(form)),
      );
    });
    return JSON.stringify(answer);
  }
  return null;
}
