import type { OfferTaskRow } from '../../base/tables';
import type { AssetInfo } from '../../items/AssetInfo';
import type { Mission } from './ModelMissionReward';

type Wishes = Pick<Mission, 'country' | 'atkType'>;

/** Which star conditions the heroes fill: each hero the first one that is left and within his reach. */
export function filledStars(heroStar: readonly number[], heroes: readonly AssetInfo[]): boolean[] {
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
  heroes: readonly AssetInfo[],
): boolean[] {
  return [
    ...filledStars(heroStar, heroes),
    ...(country ? [heroes.some((hero) => hero.country === country)] : []),
    ...(atkType ? [heroes.some((hero) => hero.atkType === atkType)] : []),
  ];
}
