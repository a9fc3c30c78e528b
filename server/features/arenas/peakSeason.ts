import { seasons } from '../../../content/calendar';
import { DAY_S } from '../../../src/base/durations';
import { openPlaces, TEAMS } from '../../../src/features/arenas/peak/rules/peakParms';
import { TeamType } from '../../../src/base/Define';
import { RankTid } from '../../../src/base/RankTid';
import { Ref } from '../../../src/base/Ref';
import { SysDefine } from '../../../src/base/SysDefine';
import type { Rec } from '../../../src/net/schema/fields';
import { isOver, renew } from '../../gameDay';
import type { GameServer } from '../../GameServer';
import { Ladder } from '../../people/Ladder';
import { introPart, type People } from '../../people/People';
import { type Person, type Team, teamIds, teamPower } from '../../people/Person';
import { Ranking } from '../../people/Ranking';
import { type Player, playerPart } from '../../Player';
import { listOf } from '../../tables';
import { forgetGrades } from './arenas';
import { addRanking } from '../social/rankings';
import { checksTeams, teamsOf } from '../lineup/teams';

/* Scores and grades in the peak arena, and the places in teams that they open. */

interface Peak {
  /** Start of the season to which all this belongs, in seconds. */
  season: number;
  /** The score after the last fight, 0 before the first one. */
  score: number;
  /** The score of the season before, until the player has heard that it is over; then 0. */
  farewell: number;
  topScore: number;
  /** The score that the player was last shown. */
  lastScore: number;
  /** Whether the player has opened the arena this season. */
  isSeen: boolean;
  /** Levels whose reward was taken. */
  claimed: number[];
  /** Start of the day on which `fights` and `draws` were counted, in seconds. */
  day: number;
  fights: number;
  draws: number;
  /** Number of lists of rivals drawn so far. */
  lists: number;
  /** Rivals whom the player may challenge, with the points that each brings. */
  offer: Pick<Rec<'ArenaRival'>, 'tpid' | 'score'>[];
}

declare module '../../Player' {
  interface PlayerData {
    peakArena: Peak;
  }
}

const START = 1000;

playerPart('peakArena', () => ({
  season: 0,
  score: 0,
  farewell: 0,
  topScore: START,
  lastScore: START,
  isSeen: false,
  claimed: [],
  day: 0,
  fights: 0,
  draws: 0,
  lists: 0,
  offer: [],
}));

const { weeks, fights } = seasons.peak;
/** From the first fight of a season to the last one, in seconds. */
export const OPEN = fights[1] * DAY_S;
export const ladder = new Ladder('peak', {
  sysId: SysDefine.S26,
  weeks,
  start: START,
  reach: 1950,
  isCross: true,
  shownPower: (person, people) => powerOf(people, person),
});

addRanking(RankTid.R22, () => ladder.ranking);
/** The ranking with people of this server alone. */
export const local = new Ranking((people) => {
  const next = people.towns[1]?.firstId ?? Infinity;
  return ladder.ranking.all(people).filter(({ id }) => id < next);
});
addRanking(RankTid.R21, () => local);

// ---------------------------------------------------------------- grades and teams

export const levelAt = (score: number): number =>
  listOf(Ref.topArenaLevel).findLast((row) => row.score <= score)?.target ?? 0;
export const gradeAt = (score: number): number => Math.floor(levelAt(score) / 10);

function topScoreOf(people: People, id: number): number {
  const player = people.player(id);
  if (!player) return ladder.scoreOf(people, id);
  const { season, topScore } = player.data.peakArena;
  return season === ladder.season ? topScore : START;
}

/** A person's teams without the last places, as far as the best score has not opened them. */
export function teamsFor(people: People, person: Person, type: TeamType): Team[] {
  const places = openPlaces(topScoreOf(people, person.id));
  return Array.from({ length: TEAMS }, (_, index) =>
    person.team(SysDefine.S26, type, index).slice(0, places),
  );
}

export const powerOf = (people: People, person: Person): number =>
  teamsFor(people, person, TeamType.Def).reduce((sum, team) => sum + teamPower(team), 0);

introPart((person, people) => {
  const apScore = ladder.scoreOf(people, person.id);
  return { apScore, apGrade: levelAt(apScore), apPower: powerOf(people, person) };
});

checksTeams(SysDefine.S26, (player, teams) => {
  const places = openPlaces(stateOf(player).topScore);
  return [TeamType.Atk, TeamType.Def].every((type) => {
    const ids = teamIds(SysDefine.S26, type);
    const own = teams.filter(({ teamId }) => ids.includes(teamId)).map(({ team }) => team);
    const members = own.flat().filter(Boolean);
    const isOpen = own.every((team) => team.slice(places).every((eid) => eid === 0));
    return isOpen && new Set(members).size === members.length;
  });
});

// ---------------------------------------------------------------- the player's season

/**
 * The player's state, reset if a new season or day has begun. With a season the score begins anew, and the last places in
 * teams close again.
 */
export function stateOf(player: Player): Peak {
  const state = player.data.peakArena;
  const { season } = ladder;
  if (isOver(state.season, season)) {
    const reached = levelAt(state.topScore);
    forgetGrades(player, SysDefine.S26, listOf(Ref.topArenaLevel), { reached, taken: state.claimed });
    Object.assign(state, {
      season,
      score: 0,
      farewell: state.score,
      topScore: START,
      lastScore: START,
      isSeen: false,
      claimed: [],
      offer: [],
    });
    const places = openPlaces(START);
    for (const record of teamsOf(player, SysDefine.S26))
      record.team = record.team.map((eid, place) => (place < places ? eid : 0));
  }
  return renew(state, { fights: 0, draws: 0 });
}

export function standingOf(player: Player, { people }: GameServer) {
  const { topScore } = stateOf(player);
  const score = ladder.scoreOf(people, player.id);
  return { score, level: levelAt(score), topScore, topLevel: levelAt(topScore) };
}
