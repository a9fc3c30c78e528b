import type { Files } from './Files';
import { Player } from './Player';

interface SavedPlayer {
  name: string;
  createdAt: number;
  data: object;
}

const FIRST_ID = 10001;
const ACCOUNTS = 'accounts.json';

/** All players: one file each, and one that finds them by account name. */
export class Players {
  private accounts: Map<string, number>;
  private lastId: number;
  private loaded = new Map<number, Player>();
  private savedText = new Map<number, string>();
  private firstCame: number | undefined;

  constructor(
    private readonly files: Files,
    private readonly report: (what: string, error: unknown) => void,
  ) {
    const ids = files
      .list('players')
      .flatMap((name) => /^(\d+)\.json$/.exec(name)?.slice(1).map(Number) ?? []);
    this.accounts = this.readAccounts() ?? this.findAccounts(ids);
    this.lastId = [...ids, ...this.accounts.values()].reduce((last, id) => Math.max(last, id), FIRST_ID - 1);
  }

  /** The player of an account, made on the first login. */
  login(account: string, now: number): Player {
    const known = this.accounts.get(account);
    const there = known === undefined ? null : this.get(known);
    if (there) return there;
    const player = new Player(known ?? ++this.lastId, account, Math.floor(now / 1000));
    this.loaded.set(player.id, player);
    this.save(player);
    if (known !== undefined) return player;
    // The account comes last: a crash in between leaves a file that nobody finds, and that nobody takes.
    this.accounts.set(account, player.id);
    this.files.write(ACCOUNTS, JSON.stringify([...this.accounts]));
    return player;
  }

  /** Throws when the player's file is damaged: it stays as it is. */
  get(id: number): Player | null {
    const loaded = this.loaded.get(id);
    if (loaded) return loaded;
    const name = fileOf(id);
    const text = this.files.read(name);
    if (text === null) return null;
    const saved = parse(name, text);
    const player = new Player(id, saved.name, saved.createdAt, saved.data);
    this.loaded.set(id, player);
    this.savedText.set(id, text);
    return player;
  }

  /** Leaves out whoever's file is damaged. */
  all(): Player[] {
    return Array.from({ length: this.lastId - FIRST_ID + 1 }, (_, at) => FIRST_ID + at).flatMap((id) => {
      try {
        return this.get(id) ?? [];
      } catch {
        return [];
      }
    });
  }

  /** When the first of them came, in seconds. */
  get opening(): number | undefined {
    return (this.firstCame ??= this.all()[0]?.createdAt);
  }

  /** Takes a player back to the last save: a request that failed halfway has changed nothing. */
  restore(player: Player): void {
    const { data } = JSON.parse(this.savedText.get(player.id)!) as SavedPlayer;
    player.setData(data);
  }

  isSaved(player: Player): boolean {
    return textOf(player) === this.savedText.get(player.id);
  }

  save(player: Player): void {
    const text = textOf(player);
    if (text === this.savedText.get(player.id)) return;
    this.files.write(fileOf(player.id), text);
    this.savedText.set(player.id, text);
  }

  private readAccounts(): Map<string, number> | null {
    const text = this.files.read(ACCOUNTS);
    if (text === null) return null;
    try {
      return new Map(JSON.parse(text) as [string, number][]);
    } catch (error) {
      this.files.write('accounts.damaged.json', text);
      this.report(`${ACCOUNTS} is damaged, and made anew from the players' files`, error);
      return null;
    }
  }

  private findAccounts(ids: readonly number[]): Map<string, number> {
    const accounts = new Map<string, number>();
    for (const id of ids) {
      try {
        accounts.set(parse(fileOf(id), this.files.read(fileOf(id))!).name, id);
      } catch (error) {
        this.report('One player cannot be found', error);
      }
    }
    return accounts;
  }
}

const fileOf = (id: number): string => `players/${id}.json`;

function parse(name: string, text: string): SavedPlayer {
  try {
    const saved = JSON.parse(text) as SavedPlayer;
    if (typeof saved.name === 'string' && saved.data && typeof saved.data === 'object') return saved;
    throw new Error('it holds no player');
  } catch (error) {
    throw new Error(`${name} is damaged: ${(error as Error).message}`, { cause: error });
  }
}

function textOf({ name, createdAt, data }: Player): string {
  const saved: SavedPlayer = { name, createdAt, data };
  return JSON.stringify(saved);
}
