import type { MiniGameType } from '../src/base/Define';
import type { SchemaCodec } from '../src/net/wire/SchemaCodec';
import type { Player } from './Player';
import type { Players } from './Players';
import type { Reports } from './Reports';
import type { Ledger } from './store/Ledger';
import type { World } from './World';

/**
 * What features may use of the running server, a `GameHost`. A part that is built on features is declared in its own file:
 * `declare module '../GameServer' { interface GameServer { readonly people: People } }`.
 */
export interface GameServer {
  readonly codec: SchemaCodec;
  readonly ledger: Ledger;
  readonly players: Players;
  readonly world: World;
  readonly reports: Reports;
  /** Wall clock in milliseconds. */
  readonly now: () => number;
  /** From 0 up to 1. */
  readonly random: () => number;
  readonly report: (what: string, error: unknown) => void;
  /**
   * Milliseconds that long work takes before requests get their turn. With Infinity, all of it is done before each request.
   */
  readonly turn: number;
  /** Minigame that a new player plays before the game; none if missing. */
  readonly firstGame?: MiniGameType;
  /** The player with this id if the web request carries his key, else null. */
  proven(id: number, key: string): Player | null;
  /**
   * Creates a new sign with which the client can resume its session. The previous sign stays valid, as the new one may get
   * lost.
   */
  newSign(player: Player): string;
}
