import { PSC } from '../src/base/PSC';
import { SysDefine } from '../src/base/SysDefine';
import type { MessageId, NameOf, Req, RequestId, RequestNameOf, Resp } from '../src/net/schema/fields';
import type { MoveRecord } from '../src/match3/board/XDefine';
import { MsgPackHead } from '../src/net/wire/MsgPackHead';
import { MsgPackHeadByteInfo } from '../src/net/wire/MsgPackHeadByteInfo';
import { joinFrame } from '../src/net/wire/joinFrame';
import { loadContent } from '../tools/content/loadContent';
import { type Connection, GameHost } from './GameHost';
import { type Changes, MemoryStore, type Store } from './store/Store';
import type { GivenBoard } from './match3/boards';
import './features';
import { boardOf } from './features/campaign/boardFights';
import { boardTeamOf } from './features/lineup/teams';
import { finishBoard } from './match3/finishBoard';
import type { Player } from './Player';

const content = loadContent();

/** Plays a board that a player was given, with the team that he has saved. */
export const playBoard = (
  player: Player,
  given: GivenBoard | null,
  { sysId = SysDefine.S3, first = [] as MoveRecord[], extraSteps = 0 } = {},
) => finishBoard(boardOf(player, given!, { team: boardTeamOf(player, sysId) }), first, extraSteps);

export interface Answer<Body> {
  code: number;
  body: Body | null;
  frame: Uint8Array;
}

/** The clock of each store: a server that starts again goes on at the time at which the last one ended. */
const clocks = new WeakMap<Store, { now: number }>();

/** A server in memory with the game's content, on a clock that stands still. */
export function testServer(store: Store = new MemoryStore(), isLively = false, turn?: number) {
  const clock = clocks.get(store) ?? { now: Date.UTC(2026, 0, 5, 4) };
  clocks.set(store, clock);
  const errors: string[] = [];
  const report = (what: string, error: unknown) => errors.push(`${what}: ${error}`);
  const server = new GameHost({
    store,
    content,
    now: () => clock.now,
    random: () => 0.5,
    report,
    isLively,
    turn,
  });
  return { server, clock, errors, store };
}

/** Logs a player in and sets fields of `role`, such as the level. */
export function arrive(
  server: GameHost,
  name: string,
  role: Partial<Player['data']['role']>,
): { client: TestClient; player: Player } {
  const client = new TestClient(server).login(name);
  const { player } = client;
  Object.assign(player.data.role, role);
  server.players.save(player);
  return { client, player };
}

/**
 * A store whose disk can be made slow: what is written after that is lost when the server is killed, and only `safe`
 * remains.
 */
export class SlowStore extends MemoryStore {
  readonly safe = new MemoryStore();
  isSlow = false;

  override write(changes: Changes): void {
    super.write(changes);
    if (!this.isSlow) this.safe.write(changes);
  }

  override whenSafe(call: () => void): void {
    if (!this.isSlow) call();
  }
}

/** A client that speaks the protocol and nothing more. */
export class TestClient {
  netId = 0;
  pid = 0;
  closed = false;
  pushes: { id: number; body: object }[] = [];
  private clientIndex = 0;
  private asked = 0;
  /** The answer to the last request; null if there was none. */
  answer: Answer<object> | null = null;
  private connection: Connection;

  constructor(private server: GameHost) {
    this.connection = this.connect();
  }

  /** The player's data on the server. */
  get player(): Player {
    return this.server.players.get(this.pid)!;
  }

  login(account: string): this {
    this.ask(PSC.PlayerDLG, { info: account, psid: 1, inside: true });
    return this;
  }

  hangUp(): void {
    this.connection.closed();
  }

  /** Breaks the connection; the next request uses a new one, to `server` if there was a restart. */
  reconnect(server = this.server): void {
    this.hangUp();
    this.server = server;
    this.connection = this.connect();
  }

  ask<I extends RequestId>(id: I, body: Req<RequestNameOf<I>> = {}): Answer<Resp<RequestNameOf<I>>> {
    return this.send(this.frame(id, body)) as Answer<Resp<RequestNameOf<I>>>;
  }

  frame<I extends RequestId>(id: I, body: Req<RequestNameOf<I>> = {}): Uint8Array {
    const head = new MsgPackHead();
    head._msgId = id;
    head._netId = this.netId;
    head._pid = this.pid;
    head._clientIndex = ++this.clientIndex;
    return joinFrame(head, this.server.codec.encode(`qe1.${PSC[id]}Req`, body));
  }

  send(frame: Uint8Array): Answer<object> | null {
    this.answer = null;
    this.asked = frame.length < MsgPackHeadByteInfo.get_sum_size() ? 0 : headOf(frame)._msgId;
    this.connection.receive(frame);
    return this.answer;
  }

  pushed<I extends MessageId>(id: I): Resp<NameOf<I>>[] {
    return this.pushes.filter((push) => push.id === id).map((push) => push.body as Resp<NameOf<I>>);
  }

  private connect(): Connection {
    this.closed = false;
    return this.server.connect({ send: (bytes) => this.receive(bytes), close: () => (this.closed = true) });
  }

  private receive(frame: Uint8Array): void {
    const head = headOf(frame);
    if (head._netId > 0) {
      this.netId = head._netId;
      this.pid = head._pid;
    }
    const body =
      frame.length > 24 ? this.server.codec.decode(`qe1.${PSC[head._msgId]}Resp`, frame.subarray(24)) : null;
    const isAnswer = head._clientIndex > 0 && head._msgId === this.asked;
    if (isAnswer) this.answer = { code: head._res_code, body, frame };
    else this.pushes.push({ id: head._msgId, body: body ?? {} });
  }
}

function headOf(frame: Uint8Array): MsgPackHead {
  const head = new MsgPackHead();
  head.decode_head(head, frame);
  return head;
}
