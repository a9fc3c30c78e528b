import { expect, test } from 'vitest';
import { memberOf } from '../../../content/cast';
import { HeroQuality } from '../../../src/base/Define';
import { DAY_MS } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { arrive, testServer } from '../../testing';
import { chances } from '../../people/chances';
import { addHero } from '../heroes/heroes';

test('partners in the maze have no more stars than their quality allows', () => {
  const { server, clock } = testServer();
  Object.assign(server, { random: chances('maze') });
  const { client, player } = arrive(server, 'ann', { mlineId: 1205, level: 60 });
  addHero(player, 4, 130);
  const stars = new Set<string>();
  for (let day = 0; day < 20; day++, clock.now += DAY_MS) {
    client.ask(PSC.MazeInfo);
    for (const { heros = [] } of player.view.maze.run!.fields)
      for (const { id, star } of heros) stars.add(`${HeroQuality[memberOf(id).quality]} ${star}`);
  }
  expect([...stars].sort()).toEqual(['Elite 80', 'Legend 130']);
});
