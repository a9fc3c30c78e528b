import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { OfferParmRow, OfferTaskRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';

type Mission = Rec<'OfferMission'>;
type Wishes = Pick<Mission, 'country' | 'atkType'>;

/** What a mission looks at in those who go. */
export interface Candidate {
  star?: number;
  country?: number;
  atkType?: number;
}

const HOUR = 3600;
/** With so many missions that wait for heroes nobody may add one. */
export const MOST_MISSIONS = 50;

/** Duration, heroes and stars of a mission. */
export const missionTask = (star: number): OfferTaskRow | undefined =>
  RefData.getRefDic(Ref.OfferTask, 'star')?.get(star);
export const missionParm = (): OfferParmRow | undefined => RefData.getRefDic(Ref.OfferParm)?.get(1);

export const missionSeconds = ({ star }: Pick<Mission, 'star'>): number =>
  (missionTask(star)?.time ?? 0) * HOUR;
export const missionEnd = (mission: Pick<Mission, 'star' | 'begin'>): number =>
  mission.begin + missionSeconds(mission);

/** Diamonds that bring a mission to its end now, by the hours that are left. */
export function endPrice(mission: Pick<Mission, 'star' | 'begin'>, now: number): number {
  const bands = missionParm()?.finish ?? [];
  const hours = (missionEnd(mission) - now) / HOUR;
  return (bands.slice(0, 4).find(([most]) => hours <= most) ?? bands.at(-1))?.[1] ?? 0;
}

/** Diamonds that draw so many open missions anew. */
export const refreshPrice = (open: number): number => (missionParm()?.refresh[1] ?? 0) * open;

// ---------------------------------------------------------------- who may go

/** Which star conditions the heroes fill: each hero the first one that is left and within his reach. */
export function filledStars(heroStar: readonly number[], heroes: readonly Candidate[]): boolean[] {
  const filled = heroStar.map(() => false);
  for (const { star = 0 } of heroes) {
    const at = heroStar.findIndex((needed, i) => !filled[i] && star >= needed);
    if (at >= 0) filled[at] = true;
  }
  return filled;
}

/** Whether each condition is met: the stars, then the country and the kind of attack, where they are asked for. */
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

/** The weakest heroes who meet all conditions together, in the order of the places; nothing when nobody can. */
export function findTeam<H extends Candidate>(
  { heroNum, heroStar }: Pick<OfferTaskRow, 'heroNum' | 'heroStar'>,
  wishes: Wishes,
  heroes: readonly H[],
): H[] | undefined {
  const weakestFirst = heroes.toSorted((a, b) => (a.star ?? 0) - (b.star ?? 0));
  /** Heroes who meet the same wishes do the same: the weakest of them stands for all. */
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
