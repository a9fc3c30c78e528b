import { firstLongWork } from '../longWork';
import type { People } from './People';
import type { Ranking } from './Ranking';

/* All who live here grow with each day, and many ask for them at once: so they are known before. */

const rankings: Ranking[] = [];
/** For rankings that take a closer look at many. */
export const eachMorning = (ranking: Ranking): void => void rankings.push(ranking);

const readyOn = new WeakMap<People, number>();

firstLongWork({
  isDue: ({ people, players }) => players.opening !== undefined && readyOn.get(people) !== people.town.day,
  *prepare({ people, players }) {
    yield* players.readAll('role');
    for (const town of people.towns) yield town.byMight;
    for (const ranking of rankings) yield* ranking.prepare(people);
  },
  goOn: ({ people }) => void readyOn.set(people, people.town.day),
});
