import type { Files } from './Files';
import { Player } from './Player';

interface SavedPlayer {
  name: string;
  createdAt: number;
  data: object;
}

const FIRST_ID = 10001;

/** All players: one file each, and one that finds them by account name. */
export class Players {
  private accounts: Map<string, number>;
  private loaded = new Map<number, Player>();
  private savedText = new Map<number, string>();

  constructor(private readonly files: Files) {
    const saved = files.read('accounts.json');
    this.accounts = new Map(saved ? (JSON.parse(saved) as [string, number][]) : []);
  }

  /** The player of an account, made on the first login. */
  login(account: string, now: number): Player {
    const known = this.accounts.get(account);
    if (known !== undefined) return this.get(known)!;
    const player = new Player(FIRST_ID + this.accounts.size, account, Math.floor(now / 1000));
    this.loaded.set(player.id, player);
    this.save(player);
    // The account comes last: a crash in between leaves a file that the next login overwrites.
    this.accounts.set(account, player.id);
    this.files.write('accounts.json', JSON.stringify([...this.accounts]));
    return player;
  }

  get(id: number): Player | null {
    const loaded = this.loaded.get(id);
    if (loaded) return loaded;
    const text = this.files.read(`players/${id}.json`);
    if (text === null) return null;
    const { name, createdAt, data } = JSON.parse(text) as SavedPlayer;
    const player = new Player(id, name, createdAt, data);
    this.loaded.set(id, player);
    this.savedText.set(id, text);
    return player;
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
    this.files.write(`players/${player.id}.json`, text);
    this.savedText.set(player.id, text);
  }
}

function textOf({ name, createdAt, data }: Player): string {
  const saved: SavedPlayer = { name, createdAt, data };
  return JSON.stringify(saved);
}
