import { HOUR_S } from '../../../base/durations';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { OfferParmRow, OfferTaskRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';

type Mission = Rec<'OfferMission'>;
type Wishes = Pick<Mission, 'country' | 'atkType'>;

export enum MissionState {
  Open = 0,
  /** Stays when the open missions are replaced. */
  Locked = 1,
  UnderWay = 2,
  Finished = 3,
}

/** The properties of a hero that count for a mission. */
export interface Candidate {
  star?: number;
  country?: number;
  atkType?: number;
}

/** The number of open missions from which on no more can be added. */
export const MOST_MISSIONS = 50;

/** The duration, number of heroes and required stars for missions with this star. */
export const missionTask = (star: number): OfferTaskRow | undefined =>
  RefData.getRefDic(Ref.OfferTask, 'star')?.get(star);
export const missionParm = (): OfferParmRow | undefined => RefData.getRefDic(Ref.OfferParm)?.get(1);

export const missionSeconds = ({ star }: Pick<Mission, 'star'>): number =>
  (missionTask(star)?.time ?? 0) * HOUR_S;
export const missionEnd = (mission: Pick<Mission, 'star' | 'begin'>): number =>
  mission.begin + missionSeconds(mission);

/** The diamonds for finishing a mission now, which depend on the hours left. */
export function endPrice(mission: Pick<Mission, 'star' | 'begin'>, now: number): number {
  const bands = missionParm()?.finish ?? [];
  const hours = (missionEnd(mission) - now) / HOUR_S;
  return (bands.slice(0, 4).find(([most]) => hours <= most) ?? bands.at(-1))?.[1] ?? 0;
}

/** The diamonds for replacing a number of open missions. */
export const refreshPrice = (open: number): number => (missionParm()?.refresh[1] ?? 0) * open;

// ---------------------------------------------------------------- who may go

/** Which star conditions are met: each hero fills the first free one for which he has enough stars. */
export function filledStars(heroStar: readonly number[], heroes: readonly Candidate[]): boolean[] {
  const filled = heroStar.map(() => false);
  for (const { star = 0 } of heroes) {
    const at = heroStar.findIndex((needed, i) => !filled[i] && star >= needed);
    if (at >= 0) filled[at] = true;
  }
  return filled;
}

/** Whether each condition is met: first the stars, then country and kind of attack if the mission requires them. */
export function metConditions(
  { heroStar }: Pick<OfferTaskRow, 'heroStar'>,
  { country, atkType }: Wishes,
  heroes: readonly Candidate[],
): boolean[] {
  return [
    ...filledStars(heroStar, heroes),
    ...(country ? [heroes.some((hero) => hero.country === country)] : []),
    ...(atkType ? [heroes.some((hero) => hero.atkType === atkType)] : []),
  ];
}

/**
 * The weakest heroes who together meet all conditions, in the order of the places; undefined if there is no such team.
 */
export function findTeam<H extends Candidate>(
  { heroNum, heroStar }: Pick<OfferTaskRow, 'heroNum' | 'heroStar'>,
  wishes: Wishes,
  heroes: readonly H[],
): H[] | undefined {
  const weakestFirst = heroes.toSorted((a, b) => (a.star ?? 0) - (b.star ?? 0));
  /** Heroes of the same kind are equal for the mission, so only the weakest of each kind is tried. */
  const kindOf = ({ country, atkType }: H): number =>
    Number(country === wishes.country) + 2 * Number(atkType === wishes.atkType);
  const complete = (team: readonly H[]): H[] | undefined => {
    if (team.length === heroNum)
      return metConditions({ heroStar }, wishes, team).every(Boolean) ? [...team] : undefined;
    const seen = new Set<number>();
    for (const hero of weakestFirst) {
      const isAble = (hero.star ?? 0) >= (heroStar[team.length] ?? 0);
      if (!isAble || seen.has(kindOf(hero)) || team.includes(hero)) continue;
      seen.add(kindOf(hero));
      const found = complete([...team, hero]);
      if (found) return found;
    }
    return undefined;
  };
  return complete([]);
}
