import { HeroCountry } from '../../src/base/Define';
import type { Content } from '../content';

const TEXTS = 7151000;

/** Pairs of legendary heroes with higher chances, each with a suitable team. */
const OFFERS: [pair: [number, number], country: HeroCountry, team: number[]][] = [
  [[4, 12], HeroCountry.Hum, [4, 12, 14]],
  [[8, 16], HeroCountry.Alien, [8, 16, 6]],
  [[20, 12], HeroCountry.Devil, [20, 12, 18]],
];

export default {
  ActRecruitUp: OFFERS.map(([heroId, country, team], i) => ({
    id: i + 1,
    heroId,
    team,
    decChoose: TEXTS + i * 10,
    dec: TEXTS + i * 10 + 1,
    decTeam: TEXTS + i * 10 + 2,
    country,
    leftSp: `${heroId[0]}`,
    rightSp: `${heroId[1]}`,
  })),
} satisfies Content;
