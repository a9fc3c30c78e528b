import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import type { Address } from './documents';
import type { GameServer } from './GameServer';
import { sendFile } from './pageFiles';

export interface ListenOptions {
  /** The folder whose files the page gets. */
  page: string;
  host?: string;
  /** 0 takes a free one. */
  port?: number;
}

export interface Listening {
  port: number;
  close(): Promise<void>;
}

/** Players post a name or a sentence. */
const LONGEST_FORM = 10_000;

/** One port for the page, the configuration documents, the battle reports and the game's socket. */
export async function listen(server: GameServer, options: ListenOptions): Promise<Listening> {
  const web = createServer((request, response) => {
    if (request.method === 'POST') answerForm(server, request, response);
    else answer(server, options.page, request, response);
  });
  const sockets = new WebSocketServer({ server: web, maxPayload: 0xffff });
  sockets.on('connection', (socket, request) => {
    const connection = server.connect({
      send: (bytes) => socket.send(bytes),
      close: () => socket.close(),
      address: addressOf(request),
    });
    socket.on('message', (data: Buffer, isBinary) => (isBinary ? connection.receive(data) : socket.close()));
    socket.on('close', () => connection.closed());
    // A broken line closes by itself; without a listener the error would end the server.
    socket.on('error', () => {});
  });
  await new Promise<void>((resolve, reject) => {
    web.once('error', reject);
    web.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  return {
    port: (web.address() as AddressInfo).port,
    close: () => {
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
      web.closeAllConnections();
      return new Promise((resolve) => web.close(() => resolve()));
    },
  };
}

function answer(server: GameServer, page: string, request: IncomingMessage, response: ServerResponse): void {
  const path = pathOf(request);
  if (request.method !== 'GET' || path === null) {
    response.writeHead(path === null ? 400 : 405).end();
    return;
  }
  const document = server.get(path, addressOf(request));
  if (document !== null) return sendDocument(response, document);
  sendFile(page, path, response);
}

function answerForm(server: GameServer, request: IncomingMessage, response: ServerResponse): void {
  let form = '';
  request.setEncoding('utf8');
  request.on('data', (part: string) => {
    form += part;
    if (form.length > LONGEST_FORM) request.destroy();
  });
  request.on('end', () => {
    const reply = server.post(pathOf(request) ?? '', form);
    if (reply === null) response.writeHead(404).end();
    else sendDocument(response, reply);
  });
}

function sendDocument(response: ServerResponse, text: string): void {
  response
    .writeHead(200, { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' })
    .end(text);
}

function pathOf({ url }: IncomingMessage): string | null {
  try {
    return decodeURIComponent(new URL(url ?? '/', 'http://page').pathname);
  } catch {
    return null;
  }
}

/** The address under which this request found the server: the page then finds the socket there too. */
function addressOf({ headers, socket }: IncomingMessage): Address {
  const [, host, port] = /^([\w.-]+|\[[\da-fA-F:]+\])(?::(\d+))?$/.exec(headers.host ?? '') ?? [];
  return { host: host ?? 'localhost', port: Number(port) || socket.localPort! };
}
