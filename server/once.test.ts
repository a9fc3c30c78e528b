import { expect, test } from 'vitest';
import { ASSET } from '../src/base/ASSET';
import { PSC } from '../src/base/PSC';
import { IncreSync } from '../src/base/IncreSync';
import { MailId } from '../src/base/MailId';
import { gain } from './items/bag';
import { sendMail } from './features/social/mail';
import { on } from './handlers';
import { once } from './once';
import { recordsOf } from './SyncedRecords';
import { SlowStore, TestClient, testServer } from './testing';
import { worldPart } from './World';

declare module './World' {
  interface WorldData {
    champions: number[];
  }
}

// A feature for these tests: a season ends for all, each player hears of it and gets his prize when he comes.
worldPart('champions', () => []);
on(PSC.HegemonyPushInfo, (player, _req, server) => {
  const { world, now, players } = server;
  const season = Math.floor(now() / 1000);
  once(world, 'season', season, () => {
    world.data.champions.push(season);
    for (const { id } of players.all()) sendMail(server, id, { id: MailId.M1005, values: [1] });
  });
  once(player, 'season', season, () => gain(player, [[ASSET.diamond, 100]]));
});

test('once() ends a season once for all and pays each player once, even if the server is killed', () => {
  const disk = new SlowStore();
  const start = testServer(disk);
  const before = new TestClient(start.server).login('ann');
  const diamonds = start.server.players.get(before.pid)!.data.wallet.diamond;

  disk.isSlow = true;
  before.ask(PSC.HegemonyPushInfo);
  const ends = [1, 2].map(() => {
    const { server } = testServer(disk.safe);
    const clients = ['ann', 'bob'].map((name) => new TestClient(server).login(name));
    for (const client of [...clients, ...clients]) client.ask(PSC.HegemonyPushInfo);
    const won = clients.map(({ pid }) => server.players.get(pid)!.data.wallet.diamond - diamonds);
    const letters = clients.map(({ pid }) => recordsOf(IncreSync.Mail)!.all(server.players.get(pid)!).length);
    return [server.world.data.champions.length, ...won, ...letters];
  });
  expect(ends).toEqual([
    [1, 100, 100, 1, 1],
    [1, 100, 100, 1, 1],
  ]);

  const next = testServer(disk.safe);
  next.clock.now += 1000;
  const ann = new TestClient(next.server).login('ann');
  ann.ask(PSC.HegemonyPushInfo);
  expect(next.server.players.get(ann.pid)!.data.wallet.diamond - diamonds).toBe(200);
});
