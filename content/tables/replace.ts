import { ASSET } from '../../src/base/ASSET';
import { HeroCountry } from '../../src/base/Define';
import type { HeroReplacementRow } from '../../src/base/tables';
import type { Content } from '../content';
import { soulId, TICKET } from './items';

/* Players can exchange surplus heroes and weapons for others. They always give a little more than they get. */

const SEASON = 1;

/** Exchanges a legendary hero with three stars and two heroes of his country for another legendary hero and tickets. */
const swap = (
  id: number,
  from: number,
  country: HeroCountry,
  to: number,
  more: Partial<HeroReplacementRow> = {},
): HeroReplacementRow => ({
  id,
  act: SEASON,
  diamond: 200,
  heroSP: [ASSET.hero, from, 1, 30],
  heroRace: [country, 20, 2],
  aimReward: [
    [ASSET.hero, to, 1, 30],
    [ASSET.zhs, TICKET.normal, 3],
  ],
  ...more,
});

export default {
  heroReplacement: [
    swap(1, 4, HeroCountry.Hum, 12),
    swap(2, 12, HeroCountry.Orc, 8),
    swap(3, 8, HeroCountry.Alien, 16),
    // also exchanges a weapon of the first grade for the weapon of the new hero
    swap(4, 16, HeroCountry.God, 20, {
      diamond: 300,
      ArtifactSP: [ASSET.weapon, 16, 1, 1],
      aimReward: [
        [ASSET.hero, 20, 1, 30],
        [ASSET.weapon, 20, 1],
      ],
    }),
    // this one needs no legendary hero, only heroes of the country
    {
      id: 5,
      act: SEASON,
      heroRace: [HeroCountry.Devil, 20, 4],
      aimReward: [[ASSET.heroSoul, soulId(HeroCountry.Devil, 3), 1]],
    },
  ],
} satisfies Content;
