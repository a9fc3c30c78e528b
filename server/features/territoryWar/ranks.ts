import { HOUR_S } from '../../../src/base/durations';
import { RankTid } from '../../../src/base/RankTid';
import type { People } from '../../people/People';
import { type Entry, Ranking } from '../../people/Ranking';
import { addRanking } from '../social/rankings';
import { type Deeds, standings } from './land';

/*
 * Rankings in the territory war: guilds by their points, people by victories, by the time that they have held crystals,
 * and by their harvest.
 */

const peopleWith = (worthOf: (deeds: Deeds) => number): Ranking =>
  new Ranking((people) =>
    [...standings(people).people].map(([id, deeds]) => ({ id, value: worthOf(deeds) })),
  );

export const guildRanking = new Ranking(
  (people) =>
    [...standings(people).guilds].flatMap(([id, { points }]): Entry[] =>
      people.guilds.find(id) ? [{ id, value: Math.floor(points) }] : [],
    ),
  ({ guilds }, id) => guilds.idOf(id),
);
const victories = peopleWith(({ won }) => won);
const hoursHeld = peopleWith(({ held }) => Math.floor(held / HOUR_S));

/** Members of a player's guild, by the coins that their crystals have brought. */
const harvestOf = (playerId: number): Ranking =>
  new Ranking((people) => {
    const armyId = people.guilds.idOf(playerId);
    return [...standings(people).people].flatMap(([id, { coins }]) =>
      armyId && people.guilds.idOf(id) === armyId ? [{ id, value: coins }] : [],
    );
  });

addRanking(RankTid.R38, () => guildRanking);
addRanking(RankTid.R39, () => victories);
addRanking(RankTid.R40, () => hoursHeld);
addRanking(RankTid.R41, (_args, player) => harvestOf(player.id));

interface Figures {
  parm: number;
  parm2?: number;
}

const heroOf = (people: People, id: number): number => people.find(id)?.fighters[0]?.id ?? 0;
const WHOLE = 10_000;

/**
 * Figures beside a value: captures, or for victories the share of all fights in 1/10000. For people, `parm2` is the best
 * hero.
 */
export function figuresOf(people: People, rankTid: number, key: number): Figures {
  const all = standings(people);
  if (rankTid === RankTid.R38) return { parm: all.guilds.get(key)?.captures ?? 0 };
  const deeds = all.people.get(key);
  const parm2 = heroOf(people, key);
  if (rankTid !== RankTid.R39) return { parm: deeds?.captures ?? 0, parm2 };
  return { parm: deeds?.fights ? Math.round((deeds.won * WHOLE) / deeds.fights) : 0, parm2 };
}
