import { expect, test } from 'vitest';
import { ASSET } from '../src/base/ASSET';
import { PSC } from '../src/base/PSC';
import { gain } from './features/bag';
import { MemoryFiles } from './Files';
import { on } from './handlers';
import { once } from './once';
import { TestClient, testServer } from './testing';
import { worldPart } from './World';

declare module './World' {
  interface WorldData {
    champions: number[];
  }
}

// A feature for these tests: a season ends for all, and each player gets his prize.
worldPart('champions', () => []);
on(PSC.QuitArmy, (player, _req, { world, now }) => {
  const season = Math.floor(now() / 1000);
  once(world, 'season', season, () => void world.data.champions.push(season));
  once(player, 'season', season, () => gain(player, [[ASSET.diamond, 100]]));
});

/** Whoever plays here loses what is written after the world. */
class DyingFiles extends MemoryFiles {
  isDying = false;

  override write(name: string, text: string): void {
    if (this.isDying && name.startsWith('players/')) throw new Error('killed');
    super.write(name, text);
  }
}

test('a season ends once for all and pays everybody once, even when the server is killed meanwhile', () => {
  const files = new DyingFiles();
  const start = testServer(files);
  const before = new TestClient(start.server).login('ann');
  const diamonds = start.server.players.get(before.pid)!.data.wallet.diamond;

  files.isDying = true;
  before.ask(PSC.QuitArmy);
  files.isDying = false;
  const ends = [1, 2].map(() => {
    const { server } = testServer(files);
    const clients = ['ann', 'bob'].map((name) => new TestClient(server).login(name));
    for (const client of [...clients, ...clients]) client.ask(PSC.QuitArmy);
    const won = clients.map(({ pid }) => server.players.get(pid)!.data.wallet.diamond - diamonds);
    return [server.world.data.champions.length, ...won];
  });
  expect(ends).toEqual([
    [1, 100, 100],
    [1, 100, 100],
  ]);

  const next = testServer(files);
  next.clock.now += 1000;
  const ann = new TestClient(next.server).login('ann');
  ann.ask(PSC.QuitArmy);
  expect(next.server.players.get(ann.pid)!.data.wallet.diamond - diamonds).toBe(200);
});
