import { firstLongWork } from '../longWork';
import type { People } from './People';
import type { Ranking } from './Ranking';

/* Computes the inhabitants of a new day before anybody asks: they grow each day, and many players ask for them at once. */

const rankings: Ranking[] = [];
/** Registers a ranking that takes long to compute, to be prepared each morning. */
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
