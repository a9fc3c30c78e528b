import { expect, test } from 'vitest';
import { HeroQuality } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { addHero, heroes } from '../heroes/heroes';
import { rowsOf } from '../../tables';
import { arrive, testServer } from '../../testing';

test('automatic resolving keeps the first hero of a family and those needed for its next star', () => {
  const { client, player } = arrive(testServer().server, 'ann', { mlineId: 205 });
  const started = new Set(heroes.all(player).map(({ id }) => id));
  const ofQuality = (wanted: HeroQuality): number =>
    [...rowsOf(Ref.Hero)].find(([id, { quality }]) => quality === wanted && !started.has(id))![0];
  const left = (id: number): number[] =>
    heroes
      .all(player)
      .filter((one) => one.id === id)
      .map(({ star }) => star);
  const draw = (id: number, star: number, count: number): void => {
    const eids = Array.from({ length: count }, () => addHero(player, id, star).eid);
    expect(client.ask(PSC.heroResolve, { eids, parm: 1 }).code).toBe(0);
  };
  const [plain, elite] = [HeroQuality.Normal, HeroQuality.Elite].map(ofQuality) as [number, number];
  draw(plain, 10, 3);
  draw(elite, 20, 4);
  draw(elite, 20, 1);
  expect([left(plain), left(elite)]).toEqual([[10], [20, 20]]);
  // The fourth star takes a copy with three, which is made of two copies with two.
  const risen = heroes.all(player).find(({ id }) => id === elite)!;
  heroes.put(player, { ...risen, star: 30 });
  draw(elite, 20, 4);
  expect(left(elite).toSorted()).toEqual([20, 20, 30]);
});
