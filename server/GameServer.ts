import type { SchemaCodec } from '../src/net/wire/SchemaCodec';
import type { Player } from './Player';
import type { Players } from './Players';
import type { Reports } from './Reports';
import type { Ledger } from './store/Ledger';
import type { World } from './World';

/**
 * What features know of the server that runs, a `GameHost`. What stands on features is declared where it is made:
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
  /** Long work goes on for so many milliseconds at once, then others have their turn. Infinity has all done before a request. */
  readonly turn: number;
  /** The player of an id, if a web request bears his key. */
  proven(id: number, key: string): Player | null;
  /** A new proof that a later connection is the same player's. It may get lost: the one before still counts. */
  newSign(player: Player): string;
}
