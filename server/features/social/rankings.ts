import type { ATYPE } from '../../../src/base/ATYPE';
import { HeroCountry } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { RankTid } from '../../../src/base/RankTid';
import { Ref } from '../../../src/base/Ref';
import { on } from '../../handlers';
import { MOST_PEOPLE } from '../../../src/features/player/rules/mostPeople';
import { passAt } from '../../people/growth';
import { eachMorning } from '../../people/morning';
import { guildsBy, NOBODY, peopleBy, type Ranking } from '../../people/Ranking';
import { peopleByHeroes, peopleByPower } from '../../people/peopleByHeroes';
import type { Player } from '../../Player';
import { listOf, rowsOf } from '../../tables';
import { type Activity, activityOf } from '../activities/activities';

/** `args` names a season or an activity of the one who asks. */
type Find = (args: number, player: Player) => Ranking | undefined;

const rankings = new Map<RankTid, Find>();
/** Registers a feature's ranking: `addRanking(RankTid.R5, () => arena.ranking)`. */
export const addRanking = (rankTid: RankTid, find: Find): void => void rankings.set(rankTid, find);

/** Registers the ranking of an activity, which is there as long as the activity runs. */
export const rankActivity = (
  atype: ATYPE,
  rankTid: RankTid,
  standingsOf: (activity: Activity) => Ranking,
): void =>
  addRanking(rankTid, (aid, player) => {
    const activity = activityOf(player, atype, aid);
    return activity ? standingsOf(activity) : NOBODY;
  });

/** A ranking by its id; undefined if no feature has registered it. */
export const rankingOf = (rankTid: RankTid, args: number, player: Player): Ranking | undefined =>
  rankings.get(rankTid)?.(args, player);

/** Also stands in for rankings that no feature has registered. */
export const power = peopleByPower;

const find = (player: Player, rankTid: RankTid, args: number): Ranking =>
  rankingOf(rankTid, args, player) ?? power;

// ---------------------------------------------------------------- those that count what everybody does

/** Everybody by the number of campaign passes won. */
export const steps = peopleBy({
  player({ view: { role } }) {
    const { mlineId } = role;
    return listOf(Ref.MLineMission).findIndex(({ id }) => id === mlineId) + 1;
  },
  inhabitant: ({ stage }) => stage.steps,
});
addRanking(RankTid.R3, () => steps);

/** The same order, with the last pass won as the value: lists show its name. */
export const passes = peopleBy({
  player: ({ view }) => view.role.mlineId,
  inhabitant: ({ stage }) => passAt(stage),
});
addRanking(RankTid.R13, () => passes);
addRanking(RankTid.R12, () => power);

const guildLevels = guildsBy(({ lv }) => lv);
addRanking(RankTid.R6, () => guildLevels);

const peoples = [
  [RankTid.R8, HeroCountry.Hum],
  [RankTid.R9, HeroCountry.Orc],
  [RankTid.R10, HeroCountry.Alien],
] as const;
for (const [rankTid, country] of peoples) {
  const ranking = peopleByHeroes(country);
  addRanking(rankTid, () => ranking);
  eachMorning(ranking);
}
eachMorning(power);

// ---------------------------------------------------------------- requests

on(PSC.RankInfo, (player, { rankTid, offset, limit, args }, { people }) => ({
  rankTid,
  players: find(player, rankTid, args).page(
    people,
    Math.max(offset, 0),
    Math.min(Math.max(limit, 0), MOST_PEOPLE),
  ),
}));

on(PSC.RankPly, (player, { rankTid, args }, { people }) => ({
  player: find(player, rankTid, args).lineOf(people, player.id),
}));

on(PSC.RankPage, (player, { rankTids }, { people }) => ({
  firsts: [...new Set(rankTids)]
    .filter((rankTid) => rowsOf(Ref.Rank).has(rankTid))
    .flatMap((rankTid) =>
      find(player, rankTid, 0)
        .page(people, 0, 1)
        .map(({ playerId, v1 }) => ({ rankTid, playerId, v1 })),
    ),
}));
