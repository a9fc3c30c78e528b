import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync } from 'node:fs';
import { join } from 'node:path';
import type { Store } from './Store';

type Report = (what: string, error: unknown) => void;

interface OldPlayer {
  name: string;
  createdAt: number;
  data: Record<string, unknown> & { records?: Record<string, unknown> };
}

/** Folder for the old files afterwards. */
const OLD = 'old';
const NAMES = ['accounts.json', 'players', 'world.json', 'reports'];

/**
 * Takes over players from an older format, which had a file for each player: copies them into the store, then moves the
 * files aside. If the server is killed meanwhile it starts over; nothing is lost, as nobody has played yet.
 */
export async function takeOldFiles(folder: string, store: Store, report: Report): Promise<void> {
  const found = NAMES.filter((name) => existsSync(join(folder, name)));
  if (found.length === 0) return;
  takePlayers(folder, store, report);
  takeWorld(folder, store, report);
  await new Promise<void>((resolve) => store.whenSafe(resolve));
  mkdirSync(join(folder, OLD), { recursive: true });
  for (const name of found) renameSync(join(folder, name), join(folder, OLD, name));
}

function takePlayers(folder: string, store: Store, report: Report): void {
  const files = namesIn(join(folder, 'players'));
  for (const file of files) {
    const id = parseInt(file, 10);
    const player = read<OldPlayer>(join(folder, 'players', file), report);
    if (!player?.data) continue;
    const { name, createdAt, data } = player;
    const { records = {}, ...parts } = data;
    for (const [sid, kept] of Object.entries(records)) parts[`records${sid}`] = kept;
    store.write(
      new Map([
        ...Object.entries(parts).map(([part, value]): [string, string] => [
          `player/${id}/${part}`,
          JSON.stringify(value),
        ]),
        [`player/${id}`, JSON.stringify({ name, createdAt })],
        [`account/${name}`, String(id)],
      ]),
    );
  }
  // The id of a player who is left out stays taken.
  const last = Math.max(0, ...files.map((file) => parseInt(file, 10)));
  if (last > 0) store.write(new Map([['lastPlayer', String(last)]]));
}

function takeWorld(folder: string, store: Store, report: Report): void {
  const world = read<Record<string, unknown>>(join(folder, 'world.json'), report) ?? {};
  store.write(
    new Map(Object.entries(world).map(([part, value]) => [`world/${part}`, JSON.stringify(value)])),
  );
}

const namesIn = (folder: string): string[] =>
  existsSync(folder) ? readdirSync(folder).filter((name) => /^\d+\.json$/.test(name)) : [];

/** Reads a file; a damaged one is reported and gives null. */
function read<T>(path: string, report: Report): T | null {
  if (!existsSync(path)) return null;
  try {
    return JSON.parse(readFileSync(path, 'utf8')) as T;
  } catch (error) {
    report(`${path} is damaged and left out`, error);
    return null;
  }
}
