import { ASSET } from '../../src/base/ASSET';
import { HeroCountry } from '../../src/base/Define';
import type { HeroReplacementRow } from '../../src/base/tables';
import type { Content } from '../content';
import { soulId, TICKET } from './items';

/*
 * Heroes and weapons that a player has too many of become others. He always hands in a little more than he gets.
 */

const SEASON = 1;

/** A legend of three stars with two countrymen for another legend and tickets. */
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
    // with a weapon of the first grade, which becomes that of the new hero
    swap(4, 16, HeroCountry.God, 20, {
      diamond: 300,
      ArtifactSP: [ASSET.weapon, 16, 1, 1],
      aimReward: [
        [ASSET.hero, 20, 1, 30],
        [ASSET.weapon, 20, 1],
      ],
    }),
    // anybody can pay with countrymen alone
    {
      id: 5,
      act: SEASON,
      heroRace: [HeroCountry.Devil, 20, 4],
      aimReward: [[ASSET.heroSoul, soulId(HeroCountry.Devil, 3), 1]],
    },
  ],
} satisfies Content;
