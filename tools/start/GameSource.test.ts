import { expect, test, vi } from 'vitest';
import { MemoryStore } from '../../server/store/Store';
import { ASSET } from '../../src/base/ASSET';
import { PSC } from '../../src/base/PSC';
import { arrive } from '../../server/testing';
import { GameSource } from './GameSource';

test('seeds, draws and stones do not use Math.random, whose next numbers can be worked out from some of them', async () => {
  const foreseen = vi.spyOn(Math, 'random');
  const server = (await new GameSource(new MemoryStore(), false).newer())!;
  const { client } = arrive(server, 'ann', { mlineId: 1209, level: 60 });
  foreseen.mockClear();
  const boards = Array.from({ length: 5 }, () => client.ask(PSC.MLineComp, { lowPass: 1209 }).body!.seed);
  for (const text of [`give ${ASSET.zhs} 1 10`, `give ${ASSET.stone} 113 5`])
    client.ask(PSC.Cmdline, { text });
  expect(client.pushed(PSC.pushStone).flatMap(({ stones }) => stones)).toHaveLength(5);
  expect(client.ask(PSC.recruitHero, { rcid: 10, times: 1 }).code).toBe(0);
  expect(new Set(boards.map(String)).size).toBe(5);
  expect(foreseen).not.toHaveBeenCalled();
  foreseen.mockRestore();
});
