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

/** Adds a part to `PlayerData` with its first value, which players from before this part get, too. */
export function playerPart<K extends keyof PlayerData>(
  name: K,
  start: (player: Player) => PlayerData[K],
): void {
  starts.set(name, start);
}

/** The connection to a player's client. */
export interface Line {
  /** The server's address as the client reached it; undefined while the connection is broken. */
  readonly address?: Address;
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
   * Sends the client a message that it did not ask for. During a request the message leaves with the answer, or never if
   * the request is refused. While the player is away it is lost: what must last belongs in `data`.
   */
  push<I extends MessageId>(id: I, body: RespSent<NameOf<I>> = {}): void {
    this.line?.push(id, body);
  }
}
