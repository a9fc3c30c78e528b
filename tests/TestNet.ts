import type * as ServerModule from '../server/game';
import type { GameHost } from '../server/GameHost';
import { PSC } from '../src/base/PSC';
import { PseudoRandom } from '../src/battle/engine/defs/PseudoRandom';
import { clock } from '../src/engine';
import type { Timer } from '../src/engine/time/Timer';
import { carriers } from '../src/engine/net/carriers';
import { inMemory, type ServerLine } from '../src/engine/net/inMemory';
import type { SocketLine } from '../src/engine/net/openLine';
import { MsgPackHelper } from '../src/net/wire/MsgPackHelper';

const BUILT_SERVER = '../build/server/game.js';
const HOST = { host: 'localhost', port: 8080 };

/** Milliseconds between a client's request to close a connection and its end. */
const GOODBYE = 50;

/**
 * Decides when a frame arrives: the result holds a delay in milliseconds for each arrival, so an empty one
 * loses the frame.
 */
type Fate = (messageId: number) => readonly number[];
const arrives: Fate = () => [0];
const idOf = (frame: Uint8Array): number => MsgPackHelper.decode_head_pack(frame)._msgId;

function textOf(request?: Uint8Array): string {
  if (!request) return 'nothing';
  const { msgId, protobuff_data } = MsgPackHelper.decode_req_full_pack(request);
  return `${PSC[msgId]} ${JSON.stringify(protobuff_data)}`;
}

/** The real server in this process at "localhost:8080", and the connection to it, which can have faults. */
export class TestNet {
  server!: GameHost;
  toServer = arrives;
  toClient = arrives;
  /** Ids of all requests that the client has sent. */
  readonly asked: number[] = [];
  /** Requests that the server has refused, with the error code: 'ReName {"name":""} 4049003'. */
  readonly refused: string[] = [];
  /** True while the server is unreachable: new connections fail. */
  isDown = false;
  /** Milliseconds by which the server's clock is ahead of the device's. */
  ahead = 0;
  /** The time at which the last frame that `slow` has delayed reaches the client. */
  private arrival = 0;
  private readonly store;
  private readonly chance: PseudoRandom;
  private readonly lines = new Set<SocketLine>();
  private muted = new Set<SocketLine>();
  private static alarm?: Timer;

  /** Ends the server of the last game. */
  static end(): void {
    TestNet.alarm?.stop();
  }

  static async start(seed: number): Promise<TestNet> {
    return new TestNet((await import(/* @vite-ignore */ BUILT_SERVER)) as typeof ServerModule, seed);
  }

  private constructor(
    private readonly built: typeof ServerModule,
    seed: number,
  ) {
    this.store = new built.MemoryStore();
    this.chance = new PseudoRandom(seed, 0, 1e6);
    this.startServer();
    TestNet.end();
    TestNet.alarm = clock.every(1000, () => this.server.wake());
    TestNet.alarm.lasts = true;
    const connect = inMemory((_address, line) => this.connect(line));
    carriers.socket = (address, listener) => {
      if (!this.isDown) {
        const line = connect(address, listener);
        // The connection ends only when the other side has agreed.
        return { ...line, close: () => void clock.after(GOODBYE, () => line.close()) };
      }
      clock.after(0, () => {
        listener.failed();
        listener.closed();
      });
      return { send: () => {}, close: () => {} };
    };
    carriers.http = async ({ method, address, body = '' }) => {
      if (this.isDown) throw new Error('nobody answers');
      const { pathname, searchParams } = new URL(address, `http://${HOST.host}:${HOST.port}`);
      const key = searchParams.get('key') ?? '';
      const { server } = this;
      const text = method === 'POST' ? server.post(pathname, body, key) : server.get(pathname, HOST, key);
      return text === null ? { status: 404, text: '' } : { status: 200, text };
    };
  }

  /** Breaks all connections. */
  cut(): void {
    for (const line of this.lines) line.close();
  }

  /** Loses everything that is sent on the present connections, without telling either side. */
  mute(): void {
    this.muted = new Set(this.lines);
  }

  /** Delays all that the server sends by `late()` milliseconds, at least 1. What was sent first arrives first. */
  slow(late: () => number): void {
    this.toClient = () => {
      this.arrival = Math.max(this.arrival, clock.now + late());
      return [this.arrival - clock.now];
    };
  }

  /** Whether frames that `slow` has delayed are still on their way. */
  get isCarrying(): boolean {
    return clock.now < this.arrival;
  }

  /** Restarts the server, which then knows only what it has saved. */
  restart(): void {
    this.startServer();
    this.cut();
  }

  private startServer(): void {
    this.server = this.built.createGame({
      store: this.store,
      now: () => clock.wallTime + this.ahead,
      random: () => this.chance.next() / 1e6,
    });
  }

  private connect(line: SocketLine): ServerLine {
    this.lines.add(line);
    const requests = new Map<number, Uint8Array>();
    const deliver = (frame: Uint8Array, fate: Fate, to: (bytes: Uint8Array) => void): void => {
      if (this.muted.has(line)) return;
      for (const ms of fate(idOf(frame))) {
        if (ms === 0) to(frame);
        else clock.after(ms, () => this.lines.has(line) && to(frame));
      }
    };
    const server = this.server.connect({
      address: HOST,
      send: (frame) => {
        const { _clientIndex, _res_code } = MsgPackHelper.decode_head_pack(frame);
        if (_res_code !== 0) this.refused.push(`${textOf(requests.get(_clientIndex))} ${_res_code}`);
        deliver(frame, this.toClient, (bytes) => line.send(bytes));
      },
      close: () => line.close(),
    });
    return {
      receive: (frame) => {
        this.asked.push(idOf(frame));
        requests.set(MsgPackHelper.decode_head_pack(frame)._clientIndex, frame);
        deliver(frame, this.toServer, (bytes) => server.receive(bytes));
      },
      closed: () => {
        this.lines.delete(line);
        server.closed();
      },
    };
  }
}
