import { expect, test } from 'vitest';
import { ASSET } from '../../../src/base/ASSET';
import { ATYPE } from '../../../src/base/ATYPE';
import { DAY_MS, DAY_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { arrive, testServer } from '../../testing';
import { heroes } from '../heroes/heroes';

const FAR = { mlineId: 1209, level: 60 };
const BULL = 12;

test('a lent weapon goes back when its time is over, even if the client never asks for a new sign', () => {
  const { server, clock } = testServer();
  const { client, player } = arrive(server, 'ann', FAR);
  for (const text of [`hero ${BULL} 50`, `give ${ASSET.weapon} ${BULL} 1 ${3 * DAY_S}`])
    client.ask(PSC.Cmdline, { text });
  const { eid } = heroes.all(player).find(({ id }) => id === BULL)!;
  expect(client.ask(PSC.weaponWear, { eid, wpId: 1 }).code).toBe(0);
  clock.now += 3 * DAY_MS;
  server.wake();
  expect(client.ask(PSC.heroLook, { eid }).body!.detail!.weapon).toBeNull();
});

test('levels of a weapon that were undone do not count again in a contest', () => {
  const { client, player } = arrive(testServer().server, 'ann', FAR);
  const goods = [
    [ASSET.weapon, BULL, 1],
    [ASSET.item, 18, 5000],
    [ASSET.coin, 50_000_000],
    [ASSET.diamond, 1000],
  ];
  for (const asset of goods) client.ask(PSC.Cmdline, { text: `give ${asset.join(' ')}` });
  const raise = () => expect(client.ask(PSC.weaponLevelup, { wpId: 1, times: 10 }).code).toBe(0);
  const reset = () => expect(client.ask(PSC.weaponReset, { wpId: 1 }).code).toBe(0);
  raise();
  client.ask(PSC.Cmdline, { text: `activity ${ATYPE.ActWeaponRank}` });
  const { aid } = player.data.activities.at(-1)!;
  const points = (): number => {
    client.ask(PSC.ActRankInfo, { aid });
    return client.pushed(PSC.ActRankPg).at(-1)!.pg;
  };
  // These levels are older than the contest.
  reset();
  expect(points()).toBe(0);
  raise();
  expect(points()).toBe(0);
  raise();
  const before = points();
  expect(before).toBeGreaterThan(0);
  reset();
  raise();
  raise();
  expect(points()).toBe(before);
});
