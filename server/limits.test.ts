import { expect, test } from 'vitest';
import { PSC } from '../src/base/PSC';
import { SysDefine } from '../src/base/SysDefine';
import type { Req, RequestId, RequestNameOf } from '../src/net/schema/fields';
import { Refused } from './refusals';
import { TestClient, testServer } from './testing';

const start = () => {
  const { server } = testServer();
  const client = new TestClient(server).login('ann');
  // the player's first events begin with the first request
  client.ask(PSC.PlayerSign);
  const { player } = client;
  return { server, client, player };
};

test.each<[id: RequestId, body: object, pass: number]>([
  [PSC.SevenRewardGet, { id: 1 }, 104],
  [PSC.getTehuiGift, { id: 101 }, 202],
  [PSC.DailyChargeFree, { id: 1 }, 202],
  [PSC.WorshipDraw, { times: 1 }, 505],
])('request %i is refused until its system is open', (id, body, pass) => {
  const { client, player } = start();
  const before = JSON.stringify(player.data);
  expect(client.ask(id as PSC.ShopBuy, body as never).code).toBe(Refused.early);
  expect(JSON.stringify(player.data)).toBe(before);
  player.data.role.mlineId = pass;
  expect(client.ask(id as PSC.ShopBuy, body as never).code).not.toBe(Refused.early);
});

test('the server opens a system early for a player whose VIP level opens it', () => {
  const { client, player } = start();
  const choose = () => client.ask(PSC.orientSelect, {}).code;
  expect(choose()).toBe(Refused.early);
  player.data.vip.exp = 1_000_000;
  expect(choose()).not.toBe(Refused.early);
});

const many = (count: number) => Array.from({ length: count }, (_, at) => at + 1);

test.each<[what: string, id: RequestId, body: Req<RequestNameOf<RequestId>>]>([
  ['a name of 10,000 letters', PSC.ReName, { name: 'a'.repeat(10_000) }],
  ['a question for 10,000 people', PSC.PlayerBrief, { pids: many(10_000), vs: [] }],
  ['a list of 10,000 heroes', PSC.heroResolve, { eids: many(10_000) }],
  [
    'the key of no activity',
    PSC.NewTeamUpate,
    { sysId: SysDefine.S3, teamId: 31, teamKey: 'a'.repeat(10_000), team: [] },
  ],
])('%s is refused, and the player can log in again', (_, id, body) => {
  const { server, client } = start();
  expect(client.ask(id as PSC.ShopBuy, body as never).code).toBe(Refused.invalid);
  const again = new TestClient(server).login('ann');
  expect([again.pid, again.ask(PSC.PlayerOnline).code]).toEqual([client.pid, 0]);
});
