import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { withOwnTables } from '../tables';

/** What a request over the web holds. */
interface WebRequest {
  /** What the pattern catches of its path. */
  readonly parts: readonly string[];
  readonly form: URLSearchParams;
  /** The player of an id, if it is he who asks. */
  asking(id: number): Player | null;
}
type Answer = (request: WebRequest, server: GameServer) => object;

interface Service {
  readonly method: 'GET' | 'POST';
  readonly path: RegExp;
  readonly answer: Answer;
}

const services: Service[] = [];

/** A small service beside the game's socket: `onWeb('GET', /^\/question\/list\/(\d+)$/, ({ parts: [id] }) => …)`. */
export const onWeb = (method: Service['method'], path: RegExp, answer: Answer): void =>
  void services.push({ method, path, answer });

/** The answer of the service at a path, or nothing. All that it changes is written as one before anybody hears of it. */
export function askService(
  server: GameServer,
  method: Service['method'],
  path: string,
  key: string,
  form = '',
): string | null {
  for (const service of services) {
    const match = service.method === method ? service.path.exec(path) : null;
    if (!match) continue;
    let answer = {};
    withOwnTables(() => {
      const request: WebRequest = {
        parts: match.slice(1),
        form: new URLSearchParams(form),
        asking: (id) => server.proven(id, key),
      };
      answer = server.ledger.together(() => service.answer(request, server));
    });
    return JSON.stringify(answer);
  }
  return null;
}
