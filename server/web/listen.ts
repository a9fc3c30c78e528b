import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { SECOND_MS } from '../../src/base/durations';
import type { Address } from './documents';
import type { GameHost } from '../GameHost';
import { sendFile } from './pageFiles';

export interface ListenOptions {
  /** Folder with the files of the page. */
  page: string;
  host?: string;
  /** 0 takes any free port. */
  port?: number;
  /** Sees each request before the game does; returns false to leave it to the game. */
  first?: (request: IncomingMessage, response: ServerResponse) => boolean;
}

export interface Listening {
  port: number;
  /** How many sockets are open. */
  readonly clients: number;
  /** Passes everything on to another game server from now on; clients must connect again. */
  replace(server: GameHost): void;
  close(): Promise<void>;
}

/** Bytes that a client may leave unread before it is cut off: far more than a login takes. */
const MOST_UNREAD = 2_000_000;

/**
 * Requests that still count when the connection has ended: a player who closes the page may just have tapped. A client
 * that has only lost its line repeats the others.
 */
const LAST_REQUESTS = 20;

/** Most characters of a posted form: players post a name or a sentence. */
const LONGEST_FORM = 10_000;

/**
 * One port for the page, the configuration documents, the battle reports and the game's socket. Whatever fails is
 * reported and ends its own request or connection alone.
 */
export async function listen(server: GameHost, options: ListenOptions): Promise<Listening> {
  const web = createServer((request, response) => {
    guarded(server, response, () => {
      if (options.first?.(request, response)) return;
      if (request.method === 'POST') answerForm(server, request, response);
      else answer(server, options.page, request, response);
    });
  });
  // Without synchronous events each socket gets one request per turn, so that a client with a thousand requests keeps
  // nobody waiting.
  const sockets = new WebSocketServer({ server: web, maxPayload: 0xffff, allowSynchronousEvents: false });
  sockets.on('connection', (socket, request) => {
    // A broken line closes by itself; without a listener the error would end the server.
    socket.on('error', () => {});
    try {
      follow(server, socket, request);
    } catch (error) {
      server.report('A new connection failed', error);
      socket.close();
    }
  });
  await new Promise<void>((resolve, reject) => {
    web.once('error', reject);
    web.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  let isClosed = false;
  const wake = (): void => {
    if (isClosed) return;
    let isMore = false;
    try {
      isMore = server.wake();
    } catch (error) {
      server.report('The second has failed', error);
    }
    // Requests that have come meanwhile are answered first.
    if (isMore) setImmediate(wake);
    else alarm = setTimeout(wake, SECOND_MS);
  };
  let alarm = setTimeout(wake, 0);
  const cutSockets = (): void => {
    for (const socket of sockets.clients) socket.terminate();
  };
  return {
    port: (web.address() as AddressInfo).port,
    get clients() {
      return sockets.clients.size;
    },
    replace: (next) => {
      server = next;
      cutSockets();
    },
    close: () => {
      isClosed = true;
      clearTimeout(alarm);
      cutSockets();
      sockets.close();
      web.closeAllConnections();
      return new Promise((resolve) => web.close(() => resolve()));
    },
  };
}

function follow(server: GameHost, socket: WebSocket, request: IncomingMessage): void {
  const line = request.socket;
  const connection = server.connect({
    send: (bytes) => {
      // A client that never reads its answers would fill the memory.
      if (socket.bufferedAmount > MOST_UNREAD) return socket.terminate();
      // All frames of a request leave in one piece: the socket collects them until the end of this turn.
      if (line.writableCorked === 0) {
        line.cork();
        process.nextTick(() => line.uncork());
      }
      socket.send(bytes);
    },
    close: () => socket.close(),
    address: addressOf(request),
  });
  let left = LAST_REQUESTS;
  socket.on('message', (data: Buffer, isBinary) => {
    if (socket.readyState !== socket.OPEN && --left < 0) return;
    if (!isBinary) return socket.close();
    connection.receive(data);
  });
  socket.on('close', () => connection.closed());
}

function guarded(server: GameHost, response: ServerResponse, work: () => void): void {
  try {
    work();
  } catch (error) {
    // The query may hold a player's key.
    const [path] = (response.req.url ?? '').split('?', 1);
    server.report(`${response.req.method} ${path} failed`, error);
    if (response.headersSent) response.destroy();
    else response.writeHead(500).end();
  }
}

function answer(server: GameHost, page: string, request: IncomingMessage, response: ServerResponse): void {
  const path = pathOf(request);
  if (request.method !== 'GET' || path === null) {
    response.writeHead(path === null ? 400 : 405).end();
    return;
  }
  const document = server.get(path, addressOf(request), keyOf(request));
  if (document === null) sendFile(page, path, request, response);
  else sendDocument(response, document);
}

function answerForm(server: GameHost, request: IncomingMessage, response: ServerResponse): void {
  let form = '';
  request.setEncoding('utf8');
  request.on('data', (part: string) => {
    form += part;
    if (form.length > LONGEST_FORM) request.destroy();
  });
  request.on('end', () =>
    guarded(server, response, () => {
      const reply = server.post(pathOf(request) ?? '', form, keyOf(request));
      if (reply === null) response.writeHead(404).end();
      // The answer waits until the change is safe: nobody is told of a gift that could still get lost.
      else server.ledger.whenSaved(() => sendDocument(response, reply));
    }),
  );
}

function sendDocument(response: ServerResponse, text: string): void {
  const headers = { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' };
  response.writeHead(200, headers).end(text);
}

function pathOf({ url }: IncomingMessage): string | null {
  try {
    return decodeURIComponent(new URL(url ?? '/', 'http://page').pathname);
  } catch {
    return null;
  }
}

const keyOf = ({ url = '' }: IncomingMessage): string =>
  new URLSearchParams(url.split('?')[1]).get('key') ?? '';

/** The address under which this request found the server: the page then finds the socket there too. */
function addressOf({ headers, socket }: IncomingMessage): Address {
  const [, host, port] = /^([\w.-]+|\[[\da-fA-F:]+\])(?::(\d+))?$/.exec(headers.host ?? '') ?? [];
  if (!host) return { host: 'localhost', port: socket.localPort! };
  // Another port may be forwarded to this server's own.
  return { host, port: port ? Number(port) : '' };
}
