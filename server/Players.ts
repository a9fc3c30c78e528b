import type { Ledger } from './store/Ledger';
import { Player, type PlayerData } from './Player';

interface Account {
  name: string;
  /** In seconds. */
  createdAt: number;
}

const FIRST_ID = 10001;
const LAST = 'lastPlayer';
const AT_ONCE = 50;
const accountKey = (name: string): string => `account/${name}`;
const playerKey = (id: number): string => `player/${id}`;

/** All players. Their data is read from the store only when it is asked for. */
export class Players {
  private readonly known = new Map<number, Player>();
  /** Cached result of `all()`; undefined after a player was added. */
  private everybody: readonly Player[] | undefined;
  private lastId: number;
  private firstCame: number | undefined;

  constructor(private readonly ledger: Ledger) {
    this.lastId = Number(ledger.read(LAST) ?? FIRST_ID - 1);
    // Loads all players now, so that no login has to wait for it.
    this.all();
  }

  /** The player of an account, made on the first login. */
  login(name: string, now: number): Player {
    const player = this.find(name) ?? this.create({ name, createdAt: Math.floor(now / 1000) });
    player.start();
    return player;
  }

  get(id: number): Player | null {
    const known = this.known.get(id);
    if (known) return known;
    const text = this.ledger.read(playerKey(id));
    return text === null ? null : this.add(id, JSON.parse(text) as Account);
  }

  all(): readonly Player[] {
    return (this.everybody ??= Array.from(
      { length: this.lastId - FIRST_ID + 1 },
      (_, at) => FIRST_ID + at,
    ).flatMap((id) => this.get(id) ?? []));
  }

  /** Reads a part of all players, some in each step, so that it is in memory when a caller needs all of them at once. */
  *readAll(part: keyof PlayerData): Iterable<unknown> {
    for (const [at, player] of this.all().entries()) {
      player.peek(part);
      if (at % AT_ONCE === 0) yield;
    }
  }

  /** Players who may have changed since the last call. */
  takeTouched(): readonly Player[] {
    return [...this.ledger.takeTouched()].filter((one) => one instanceof Player);
  }

  /** When the first player was created, in seconds; undefined without players. */
  get opening(): number | undefined {
    return (this.firstCame ??= this.all()[0]?.createdAt);
  }

  /**
   * For a player created while the clock ran far ahead: counts him as created now, and with him perhaps the server's
   * opening.
   */
  beginNow(player: Player, now: number): void {
    player.createdAt = now;
    this.firstCame = undefined;
    this.writeAccount(player);
  }

  /**
   * Saves a player after a change: within a request together with all else that it changes, otherwise at once. The player
   * who makes the request is saved without this call.
   */
  save(player: Player): void {
    player.suspectAll();
    this.ledger.save(player);
  }

  /** Unloads the data of players who are away, one player in each step. */
  *forgetAbsent(): Generator<void> {
    for (const player of this.known.values()) {
      if (player.line) continue;
      const changes = player.takeChanges();
      if (changes.size > 0)
        this.ledger.together(() => {
          this.ledger.save(player);
          for (const [key, text] of changes) this.ledger.write(key, text);
        });
      player.forget();
      yield;
    }
  }

  private find(name: string): Player | null {
    const id = this.ledger.read(accountKey(name));
    return id === null ? null : this.get(Number(id));
  }

  private create(account: Account): Player {
    return this.ledger.together(() => {
      const player = this.add(++this.lastId, account);
      player.start();
      this.ledger.write(LAST, String(player.id));
      this.writeAccount(player);
      this.ledger.write(accountKey(account.name), String(player.id));
      this.ledger.save(player);
      return player;
    });
  }

  private writeAccount({ id, name, createdAt }: Player): void {
    this.ledger.write(playerKey(id), JSON.stringify({ name, createdAt } satisfies Account));
  }

  private add(id: number, { name, createdAt }: Account): Player {
    const player = new Player(this.ledger, id, name, createdAt);
    this.known.set(id, player);
    this.everybody = undefined;
    return player;
  }
}
