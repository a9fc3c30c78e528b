import { expect, test } from 'vitest';
import { MiniGameType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Refused } from '../../refusals';
import { arrive, testServer } from '../../testing';

const type = MiniGameType.tower;

test('each level of the first tower pays once, also if the report of an earlier one was lost', () => {
  const { server } = testServer();
  server.firstGame = type;
  const { client, player } = arrive(server, 'ann', {});
  const { diamond } = player.data.wallet;
  const gainedAfter = (level: number) => {
    client.ask(PSC.MiniGameDown, { type, level });
    return player.data.wallet.diamond - diamond;
  };
  expect([102, 101, 102, 103].map(gainedAfter)).toEqual([30, 30, 30, 60]);
});

test('a server that offers no tower pays nothing for one', () => {
  const { server } = testServer();
  const { client } = arrive(server, 'ann', {});
  expect(client.ask(PSC.MiniGameDown, { type, level: 101 }).code).toBe(Refused.invalid);
});
