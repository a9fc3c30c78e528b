import type { PSC } from '../src/base/PSC';
import type { MessageId, NameOf, RespSent } from '../src/net/schema/fields';
import type { Address } from './web/documents';
import type { Ledger } from './store/Ledger';
import { Parts } from './store/Parts';

/**
 * What the server keeps of a player. Every feature adds its own part:
 * `declare module '../Player' { interface PlayerData { camp: Camp } }` and `playerPart('camp', () => ...)`.
 */
export interface PlayerData {}

const starts = new Map<string, (player: Player) => unknown>();

/** Names a part of `PlayerData` and how it starts, also for players who were there before the part was. */
export function playerPart<K extends keyof PlayerData>(
  name: K,
  start: (player: Player) => PlayerData[K],
): void {
  starts.set(name, start);
}

/** The line to a player's client. */
export interface Line {
  /** Where the client has found the server; nothing while the line is broken. */
  readonly address?: Address;
  /** It is not broken. */
  readonly isOpen: boolean;
  push(id: PSC, body: object): void;
  close(): void;
}

/** One player, online or not. */
export class Player extends Parts<PlayerData> {
  line: Line | null = null;

  constructor(
    ledger: Ledger,
    readonly id: number,
    readonly name: string,
    /** Wall clock of the account's creation in seconds. */
    public createdAt: number,
  ) {
    super(ledger, `player/${id}/`, starts);
  }

  /**
   * Tells the client something it did not ask for. What a request leads to comes with its answer, and not at all when the
   * request is refused. The rest is lost while the player is away: what must last is in `data`.
   */
  push<I extends MessageId>(id: I, body: RespSent<NameOf<I>> = {}): void {
    this.line?.push(id, body);
  }
}
