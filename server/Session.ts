import { PSC } from '../src/base/PSC';
import { MsgPackHead } from '../src/net/wire/MsgPackHead';
import { MsgPackHeadByteInfo } from '../src/net/wire/MsgPackHeadByteInfo';
import { joinFrame } from '../src/net/wire/joinFrame';
import type { Address } from './documents';
import type { GameServer } from './GameServer';
import { handlerOf, Refusal } from './handlers';
import type { Line, Player } from './Player';
import { keepAnswer, savedAnswer } from './savedAnswers';

/** What a session needs of a socket. */
export interface Socket {
  send(bytes: Uint8Array): void;
  close(): void;
  /** Where the client has found the server. */
  readonly address?: Address;
}

/** How many answers are kept for requests that come again. */
const KEPT_ANSWERS = 256;

/** They carry the session's sign, of which only a hash is saved. Asked again, they just give a new one. */
const SECRET_ANSWERS: readonly PSC[] = [PSC.PlayerSign, PSC.PlayerCLR];

/** The text of this id tells the player that something went wrong. */
export const FAULT = 4049001;

/**
 * One client's talk with the server. It outlives its socket: after a reconnect the client sends the requests again that
 * got no answer, and each is applied once.
 */
export class Session implements Line {
  private socket: Socket | null = null;
  private serverIndex = 0;
  private answers = new Map<number, Uint8Array>();
  private isOver = false;

  constructor(
    private readonly server: GameServer,
    readonly netId: number,
    readonly player: Player,
  ) {}

  /** Takes over a socket, in place of the one it had. */
  attach(socket: Socket): void {
    const before = this.socket;
    this.socket = socket;
    if (before !== socket) before?.close();
  }

  detach(socket: Socket): void {
    if (this.socket === socket) this.socket = null;
  }

  get address(): Address | undefined {
    return this.socket?.address;
  }

  push(id: PSC, body: object): void {
    this.socket?.send(this.frame(id, 0, 0, this.server.codec.encode(`qe1.${PSC[id]}Resp`, body)));
  }

  close(): void {
    this.socket?.close();
  }

  /** Another session has taken its place: what still arrives here is not applied. */
  end(): void {
    this.isOver = true;
    this.close();
  }

  /** Answers a request that comes again with the same bytes as before; false when it is new. */
  repeat({ _clientIndex }: MsgPackHead): boolean {
    if (this.isOver) return false;
    const answer = this.answers.get(_clientIndex) ?? savedAnswer(this.player, _clientIndex);
    if (answer) this.socket?.send(answer);
    return answer !== undefined;
  }

  /** Answers a new request. */
  handle(head: MsgPackHead, bytes: Uint8Array): void {
    if (!this.isOver) this.send(head, this.answer(head, bytes));
  }

  /** Answers a request that the server itself has dealt with: a login. */
  reply(head: MsgPackHead): void {
    this.send(head, this.frame(head._msgId, head._clientIndex, 0, null));
  }

  private send({ _clientIndex }: MsgPackHead, answer: Uint8Array): void {
    this.answers.set(_clientIndex, answer);
    if (this.answers.size > KEPT_ANSWERS) this.answers.delete(this.answers.keys().next().value!);
    this.socket?.send(answer);
  }

  private answer(head: MsgPackHead, bytes: Uint8Array): Uint8Array {
    const reply = (code: number, body: Uint8Array | null) =>
      this.frame(head._msgId, head._clientIndex, code, body);
    const name = PSC[head._msgId];
    const handler = handlerOf(head._msgId);
    if (!handler || !name) return reply(0, null);
    try {
      const request = this.server.codec.decode(
        `qe1.${name}Req`,
        bytes.subarray(MsgPackHeadByteInfo.get_sum_size()),
      );
      const body = handler(this.player, request, this.server);
      const answer = reply(0, body ? this.server.codec.encode(`qe1.${name}Resp`, body) : null);
      this.save(head, answer);
      return answer;
    } catch (error) {
      this.server.players.restore(this.player);
      if (error instanceof Refusal) return reply(error.code, null);
      this.server.report(`${name} of player ${this.player.id} failed`, error);
      return reply(FAULT, null);
    }
  }

  /** A change is saved with its answer: after a restart of the server the request may come again. */
  private save({ _msgId, _clientIndex }: MsgPackHead, answer: Uint8Array): void {
    const { players } = this.server;
    if (players.isSaved(this.player)) return;
    if (!SECRET_ANSWERS.includes(_msgId)) keepAnswer(this.player, _clientIndex, answer);
    players.save(this.player);
  }

  private frame(id: number, clientIndex: number, code: number, body: Uint8Array | null): Uint8Array {
    const head = new MsgPackHead();
    head._msgId = id;
    head._netId = this.netId;
    head._pid = this.player.id;
    head._clientIndex = clientIndex;
    head._res_code = code;
    // From 1 to 65535 and round again: the client drops a frame whose index it has seen for the same request.
    this.serverIndex = (this.serverIndex % 0xffff) + 1;
    head._special_data_size = this.serverIndex;
    return joinFrame(head, body);
  }
}
