import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { withOwnTables } from '../tables';

/** What a request over the web holds. */
interface WebRequest {
  /** What the groups of the service's pattern have matched in the path. */
  readonly parts: readonly string[];
  readonly form: URLSearchParams;
  /** The player with this id if the request comes from him, else null. */
  asking(id: number): Player | null;
}
type Answer = (request: WebRequest, server: GameServer) => object;

interface Service {
  readonly method: 'GET' | 'POST';
  readonly path: RegExp;
  readonly answer: Answer;
}

const services: Service[] = [];

/**
 * Registers a small web service beside the game's socket: `onWeb('GET', /^\/question\/list\/(\d+)$/, ({ parts: [id] }) =>
 * …)`.
 */
export const onWeb = (method: Service['method'], path: RegExp, answer: Answer): void =>
  void services.push({ method, path, answer });

/** The answer of the service at a path, or null if there is none. All its changes are saved together. */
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
