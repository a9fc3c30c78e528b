import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type * as handlers from '../../server/handlers';
import { type Player, playerPart } from '../../server/Player';
import { testServer } from '../../server/testing';
import { PseudoRandom } from '../battle/engine/defs/PseudoRandom';
import { carriers } from '../engine/net/carriers';
import { inMemory } from '../engine/net/inMemory';
import type { SocketLine } from '../engine/net/openLine';
import { clock } from '../engine/time/Clock';
import { Switch } from '../launcher/Switch';
import { PSC } from '../base/PSC';
import type { IWsClientAgent } from './IWsClientAgent';
import { schemaText } from './schema/schemaText';
import { joinFrame } from './wire/joinFrame';
import type { Message } from './wire/Message';
import { MsgPackHead } from './wire/MsgPackHead';
import { ProtoHelper } from './wire/ProtoHelper';
import { WsClient } from './WsClient';

declare module '../../server/Player' {
  interface PlayerData {
    marks: number[];
  }
}

// A feature for these tests: it stores each number that it receives.
playerPart('marks', () => []);
const mark = (player: Player, { aid }: { aid: number }): void => {
  player.data.marks.push(aid);
  // A pushed message with the same id as the request.
  if (aid < 0) player.push(PSC.ActivityRedpoint, {});
};
vi.mock('../../server/handlers', async (load) => {
  const real = await load<typeof handlers>();
  const handlerOf = (id: number) => (id === PSC.ActivityRedpoint ? mark : real.handlerOf(id));
  return { ...real, handlerOf };
});

/** The connection between client and server, with its possible failures. */
class Network {
  game = testServer();
  isDown = false;
  connects = 0;
  /** Changes a frame on its way: it can be lost, doubled or split. */
  toServer = (frame: Uint8Array): Uint8Array[] => [frame];
  toClient = (bytes: Uint8Array): Uint8Array[] => [bytes];
  line: SocketLine | null = null;

  constructor() {
    carriers.socket = inMemory((_address, line) => {
      this.connects++;
      this.line = line;
      const near = {
        send: (bytes: Uint8Array) => this.toClient(bytes).forEach((part) => line.send(part)),
        close: () => line.close(),
      };
      const far = this.game.server.connect(near);
      if (this.isDown) line.close();
      return {
        receive: (bytes) => this.toServer(bytes).forEach((frame) => far.receive(frame)),
        closed: () => far.closed(),
      };
    });
  }

  restartServer(): void {
    this.game = testServer(this.game.store);
    this.line?.close();
  }

  marks(): number[] {
    return this.game.server.players.get(10001)!.data.marks;
  }
}

/** The owner of the client, like the game: logs in, and again after each lost connection. */
class Owner implements IWsClientAgent {
  readonly client = new WsClient();
  readonly log: string[] = [];
  readonly heard: Message[] = [];
  state = 0;
  sign = '';
  onMessage: (message: Message) => void = () => {};

  constructor() {
    this.client.setPSC(PSC, PSC.KeepAlive, PSC.Inform, PSC.PlayerOnline);
    this.client.setWsAgent(this);
    this.client.setShowErrProxy((code, id) => this.log.push(`code ${code} of ${PSC[id]}`));
  }

  async login(): Promise<this> {
    const connected = this.client.startConnect('game', 8080, 1);
    await clock.pass(0);
    expect(await connected).toBe(0);
    void this.client.send(PSC.PlayerDLG, { info: 'ann', psid: 1, inside: true });
    await clock.pass(0);
    void this.client.send(PSC.PlayerSign, {}).then(({ sMsg }) => (this.sign = sMsg.sign));
    void this.client.send(PSC.PlayerOnline);
    await clock.pass(0);
    expect(this.client.pid).toBe(10001);
    this.log.length = 0;
    return this;
  }

  mark(aid: number): Promise<Message> {
    if (!this.client.isConnected) this.client.checkReConnectAction();
    return this.client.send(PSC.ActivityRedpoint, { aid });
  }

  async onSocket_connect_success(_serverId: number, isReconnect: boolean): Promise<void> {
    this.log.push(isReconnect ? 'connected again' : 'connected');
    if (!isReconnect) return;
    await this.client.send(PSC.PlayerREC, { sign: this.sign, psid: 1 });
    await this.client.send(PSC.PlayerOnline);
  }
  onSocket_connect_error(): void {
    this.log.push('error');
  }
  onSocket_connect_close(_serverId: number, state: number): void {
    this.log.push(`close ${state}`);
  }
  onSocket_recive(message: Message): void {
    this.heard.push(message);
    this.onMessage(message);
  }
  onReconnect_state(): number {
    return this.state;
  }
  onReconnect_Start(): void {
    this.log.push('lost');
  }
  onReconnect_Timeout(): void {
    this.log.push('given up');
  }

  marksHeard(): number {
    return this.heard.filter(({ mId }) => mId === PSC.ActivityRedpoint).length;
  }
}

const realSocket = carriers.socket;
let network: Network;

beforeEach(() => {
  Switch.LOG = 0;
  ProtoHelper.readSchema(schemaText(), PSC);
  network = new Network();
});
afterEach(() => {
  carriers.socket = realSocket;
  clock.clear();
  vi.restoreAllMocks();
});

test('a request whose answer is lost with the connection is applied once, also after a server restart', async () => {
  for (const lose of [() => network.line!.close(), () => network.restartServer()]) {
    network = new Network();
    const owner = await new Owner().login();
    network.toClient = () => [];
    const reply = owner.mark(7);
    await clock.pass(0);
    expect(network.marks()).toEqual([7]);
    network.toClient = (bytes) => [bytes];
    lose();
    await clock.pass(10_000);
    expect(owner.log).toEqual(['close 0', 'lost', 'connected again']);
    expect((await reply).code).toBe(0);
    expect([network.marks(), owner.marksHeard()]).toEqual([[7], 1]);
  }
});

test('an answer that comes after its deadline, and then again, is heard once', async () => {
  const owner = await new Owner().login();
  network.toClient = (bytes) => {
    const { line } = network;
    clock.after(7000, () => line!.send(bytes));
    return [];
  };
  const reply = owner.mark(7);
  await clock.pass(30_000);
  expect((await reply).code).toBe(0);
  expect([network.marks(), owner.marksHeard(), owner.log]).toEqual([[7], 1, []]);
});

test('news that comes along with a repeated answer is heard only once', async () => {
  const owner = await new Owner().login();
  network.toClient = (bytes) => {
    const { line } = network;
    clock.after(7000, () => line!.send(bytes));
    return [];
  };
  void owner.mark(-1);
  await clock.pass(30_000);
  expect([network.marks(), owner.marksHeard()]).toEqual([[-1], 2]);
});

test('all news is heard from a server that does not number it', async () => {
  const owner = await new Owner().login();
  const head = Object.assign(new MsgPackHead(), { _msgId: PSC.ActivityRedpoint });
  for (let i = 0; i < 3; i++) network.line!.send(joinFrame(head, null));
  await clock.pass(0);
  expect(owner.marksHeard()).toBe(3);
});

test('a waiting request gives a slow reconnect enough time for its login', async () => {
  const owner = await new Owner().login();
  network.toClient = () => [];
  const reply = owner.mark(7);
  await clock.pass(5000);
  network.line!.close();
  network.toClient = (bytes) => {
    const { line } = network;
    clock.after(2400, () => line!.send(bytes));
    return [];
  };
  await clock.pass(20_000);
  expect((await reply).code).toBe(0);
  expect([network.marks(), network.connects]).toEqual([[7], 2]);
});

test.each(Array.from({ length: 20 }, (_, seed) => seed + 1))(
  'on a bad connection no request is applied twice or lost: seed %i',
  async (seed) => {
    const chance = new PseudoRandom(seed, 0, 1e6);
    const happens = (part: number): boolean => chance.next() < part * 1e6;
    const owner = await new Owner().login();
    const inLineOf = new WeakMap<SocketLine, number[]>();
    network.toServer = (frame) => (happens(0.1) ? [] : happens(0.1) ? [frame, frame] : [frame]);
    // Frames get lost or doubled, and the stream is joined and cut anywhere; the last part waits for the next frame.
    network.toClient = (frame) => {
      const held = inLineOf.get(network.line!) ?? [];
      inLineOf.set(network.line!, held);
      if (!happens(0.1)) held.push(...frame);
      if (happens(0.1)) held.push(...frame);
      return happens(0.3)
        ? [new Uint8Array(held.splice(0, Math.floor((chance.next() / 1e6) * held.length)))]
        : [new Uint8Array(held.splice(0))];
    };
    const codes = new Map<number, number>();
    for (let aid = 1; aid <= 40; aid++) {
      void owner.mark(aid).then(({ code }) => codes.set(aid, code));
      await clock.pass(Math.floor(chance.next() / 500));
      if (happens(0.05)) network.line!.close();
      if (happens(0.05)) network.restartServer();
    }
    network.toServer = (frame) => [frame];
    network.toClient = (bytes) => [
      new Uint8Array([...(inLineOf.get(network.line!)?.splice(0) ?? []), ...bytes]),
    ];
    await clock.pass(60_000);

    expect(codes.size).toBe(40);
    const marks = network.marks();
    expect(new Set(marks).size).toBe(marks.length);
    const answered = [...codes].filter(([, code]) => code === 0).map(([aid]) => aid);
    expect(marks).toEqual(expect.arrayContaining(answered));
    expect(owner.marksHeard()).toBe(answered.length);
  },
);

test('a login drops the requests made before it, not those made by its listeners', async () => {
  const owner = new Owner();
  const early = owner.client.send(PSC.ActivityRedpoint, { aid: 1 });
  let late!: Promise<Message>;
  owner.onMessage = ({ mId }) => {
    if (mId === PSC.PlayerDLG) late = owner.mark(2);
  };
  await owner.login();
  expect((await early).code).toBe(-999999);
  expect((await late).code).toBe(0);
  expect(network.marks()).toEqual([2]);
});

test('a server that never answers is given up after three connections, until the next request', async () => {
  const owner = await new Owner().login();
  network.toServer = () => [];
  const request = owner.mark(1);
  await clock.pass(60_000);
  expect(owner.log.filter((line) => line.startsWith('close'))).toEqual(['close 0', 'close 0', 'close 1006']);
  expect((await request).code).toBe(-999999);
  const { connects } = network;
  await clock.pass(60_000);
  expect(network.connects).toBe(connects);

  network.toServer = (frame) => [frame];
  const next = owner.mark(2);
  await clock.pass(10_000);
  expect((await next).code).toBe(0);
});

test('a login request is not repeated, and without an answer the connection is dropped', async () => {
  const owner = new Owner();
  void owner.client.startConnect('game', 8080, 1);
  await clock.pass(0);
  let sent = 0;
  network.toServer = () => (sent++, []);
  owner.state = 2;
  void owner.client.send(PSC.PlayerDLG, { info: 'ann' });
  await clock.pass(7900);
  expect(owner.log).toEqual(['connected']);
  await clock.pass(1600);
  expect([owner.log, sent]).toEqual([['connected', 'close 2'], 1]);
  await clock.pass(60_000);
  expect(network.connects).toBe(1);
});

test.each([
  [0, ['close 0', 'lost', 'error', 'close 0'], 6],
  [4, ['close 4', 'lost', 'error', 'close 4'], 6],
  [1, ['close 1'], 1],
  [1002, ['close 1002'], 1],
])(
  'after a lost connection in state %i the client reconnects only if its owner allows it',
  async (state, start, connects) => {
    const owner = await new Owner().login();
    owner.state = state;
    carriers.socket = (_address, { failed, closed }) => {
      network.connects++;
      clock.after(10, () => (failed(), closed()));
      return { send: () => {}, close: () => {} };
    };
    network.line!.close();
    await clock.pass(60_000);
    expect(owner.log.slice(0, 4)).toEqual(start);
    expect(network.connects).toBe(connects);
    expect(owner.log.includes('given up')).toBe(connects > 1);
  },
);

test('a client that was replaced by another login does not reconnect', async () => {
  const owner = await new Owner().login();
  owner.onMessage = ({ mId }) => {
    if (mId === PSC.OtherLoad) owner.state = 1;
  };
  const other = await new Owner().login();
  await clock.pass(60_000);
  expect([owner.log, owner.client.isConnected, other.client.isConnected]).toEqual([['close 1'], false, true]);
});

test('startConnect connects to a server once, and to the latest of several servers', async () => {
  const { client, log } = await new Owner().login();
  expect(await client.startConnect('game', 8080, 1)).toBeUndefined();
  expect([client.pid, client.isConnected]).toEqual([0, true]);

  const results = [2, 3, 4].map((server) => client.startConnect('game', 8080, server));
  await clock.pass(0);
  expect(await Promise.all(results)).toEqual([-1, -1, 0]);
  expect([client.sid, log]).toEqual([4, ['connected']]);

  const replaced = client.startConnect('game', 8080, 5);
  await clock.pass(0);
  client.destoryIt();
  const dropped = client.startConnect('game', 8080, 6);
  client.destoryIt();
  expect([await replaced, await dropped, client.isConnected]).toEqual([0, -1, false]);
});

test('a connection that does not close is given up after 2 seconds, or 5 checks for the same server', async () => {
  const { client, log } = await new Owner().login();
  const alive = carriers.socket;
  carriers.socket = (_address, { opened }) => {
    queueMicrotask(opened);
    return { send: () => {}, close: () => {} };
  };
  void client.startConnect('game', 8080, 2);
  await clock.pass(0);
  void client.startConnect('game', 8080, 3);
  await clock.pass(1999);
  expect([client.sid, client.isConnected]).toEqual([2, false]);
  await clock.pass(1);
  expect([client.sid, client.isConnected]).toEqual([3, true]);

  log.length = 0;
  carriers.socket = alive;
  void client.sysDisconnect();
  await clock.pass(7400);
  expect(log).toEqual([]);
  await clock.pass(200);
  expect(log.slice(0, 3)).toEqual(['close 0', 'lost', 'connected again']);
});

/** A header with only a length; all other bytes are 0. */
const lengthOnly = (size: number): Uint8Array => {
  const frame = new Uint8Array(24);
  new DataView(frame.buffer).setUint16(0, size);
  return frame;
};

test.each([0, 23])(
  'a frame of length %i closes the connection, and a server that sends only such frames is given up',
  async (size) => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    const owner = await new Owner().login();
    network.toClient = () => [lengthOnly(size), new Uint8Array(1000)];
    const request = owner.mark(1);
    await clock.pass(60_000);
    expect(owner.log).toEqual([
      'close 0',
      'lost',
      'connected again',
      'close 0',
      'lost',
      'connected again',
      'close 1006',
    ]);
    expect(report).toHaveBeenCalledTimes(3);
    expect((await request).code).toBe(-999999);
  },
);

test("random bytes from the server don't keep the client from logging in again", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const chance = new PseudoRandom(5, 0, 256);
  for (let round = 0; round < 100; round++) {
    const owner = await new Owner().login();
    for (let i = 0; i < 20; i++) {
      const bytes = Uint8Array.from({ length: Math.floor(chance.next()) }, () => chance.next());
      // Most of them start like a frame, or the server would never read anything.
      if (chance.next() < 200) bytes.set([0, 24 + (i % 30), 0, 0, 0, 101 + (i % 3)].slice(0, bytes.length));
      network.line!.send(bytes);
    }
    await clock.pass(0);
    owner.client.destoryIt();
    await owner.login();
    expect((await owner.mark(round)).code).toBe(0);
    owner.client.destoryIt();
  }
});

test('the log of the connection names each frame and hides secrets', async () => {
  const lines: string[] = [];
  vi.spyOn(console, 'log').mockImplementation((...values) => void lines.push(values.join(' ')));
  Switch.LOG = 1;
  const owner = await new Owner().login();
  const { sign } = owner;
  expect(sign).toHaveLength(32);
  network.line!.close();
  await clock.pass(10_000);
  const text = lines.join('\n');
  expect(text).toContain(
    '%c%s color:red sendMsg pid = 0, nid = 0, name = PlayerDLG, clientIndex = 1[101] = {"m":{"info":"***"',
  );
  expect(text).toContain('name = PlayerREC');
  expect(text).toMatch(
    /color:green recvMsg pid = 10001, nid = \d+, name = PlayerREC, clientIndex = 4, serverIndex = \d+\[102\] = \{"m":\[\],"r":0\}/,
  );
  expect(text).not.toContain(sign);
  expect(text).not.toContain('"info":"ann');
});
