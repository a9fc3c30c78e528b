import { beforeEach, expect, test } from 'vitest';
import { ASSET } from '../../src/base/ASSET';
import { PSC } from '../../src/base/PSC';
import type { Asset } from '../../src/base/tables';
import type { GameHost } from '../GameHost';
import { heldOf } from './bag';
import { TestClient, testServer } from '../testing';

let client: TestClient;
let server: GameHost;
beforeEach(() => {
  ({ server } = testServer());
  client = new TestClient(server).login('ann');
  client.ask(PSC.Cmdline, { text: 'pass 109' });
});

const thing = (proId: ASSET, subId: number, num: number, param = 0) => ({ proId, subId, num, param, v: 0 });
const PIECES = 20;
const TWO_HOURS = 1;
const CALL = 14;
const FORMER_TICKET = 4;

type Case = [what: string, has: Asset, ask: () => { code: number; body: object | null }, gains: ASSET | null];
test.each<Case>([
  [
    'a box of idle time',
    [ASSET.box, TWO_HOURS, 2],
    () => client.ask(PSC.useMany, { data: [thing(ASSET.box, TWO_HOURS, 2)] }),
    ASSET.coin,
  ],
  [
    'tickets of former times',
    [ASSET.item, FORMER_TICKET, 2],
    () => client.ask(PSC.useMany, { data: [thing(ASSET.item, FORMER_TICKET, 2)] }),
    ASSET.item,
  ],
  [
    'more boxes than there are',
    [ASSET.box, TWO_HOURS, 2],
    () => client.ask(PSC.useMany, { data: [thing(ASSET.box, TWO_HOURS, 3)] }),
    null,
  ],
  [
    'fewer than none',
    [ASSET.box, TWO_HOURS, 2],
    () => client.ask(PSC.useMany, { data: [thing(ASSET.box, TWO_HOURS, -3)] }),
    null,
  ],
  [
    'pieces of a hero',
    [ASSET.hpic, 1, 2 * PIECES],
    () => client.ask(PSC.compHero, { data: thing(ASSET.hpic, 1, 2 * PIECES) }),
    ASSET.hero,
  ],
  [
    'too few pieces',
    [ASSET.hpic, 1, 2 * PIECES],
    () => client.ask(PSC.compHero, { data: thing(ASSET.hpic, 1, PIECES - 1) }),
    null,
  ],
  [
    'a call to a people',
    [ASSET.item, CALL, 1],
    () => client.ask(PSC.useAsset, { data: thing(ASSET.item, CALL, 1, 3) }),
    ASSET.hero,
  ],
  [
    'a call to nobody',
    [ASSET.item, CALL, 1],
    () => client.ask(PSC.useAsset, { data: thing(ASSET.item, CALL, 1, 9) }),
    null,
  ],
  [
    'a sale of what nobody buys',
    [ASSET.item, CALL, 1],
    () => client.ask(PSC.saleAsset, { data: thing(ASSET.item, CALL, 1) }),
    null,
  ],
])('items are used up only when they bring something: %s', (_, has, ask, gains) => {
  client.ask(PSC.Cmdline, { text: `give ${has.join(' ')}` });
  const { code, body } = ask();
  const rewards = (Object.values(body ?? {})[0] ?? []) as { proId: ASSET; num: number }[];
  expect([code === 0, rewards[0]?.proId ?? null]).toEqual([gains !== null, gains]);
  for (const { num } of rewards) expect(num).toBeGreaterThan(0);
  const left = gains === null ? has.at(-1) : 0;
  expect(heldOf(client.player, has[0], has[1])).toBe(left);
});
