import { HeroCountry, HeroQuality } from '../../base/Define';
import { Strings } from '../../framework/common/Strings';
import { HEROES_OF_A_GATE } from './rules/heroLevels';
import { MOST_RESOLVED, REBORN_FROM } from './rules/heroReturns';

export { QualityDes } from '../../framework/hub/GameDefine';
export { StarUpCostType } from './rules/heroStars';

export enum QualityType {
  PuTong = HeroQuality.Normal,
  JingYing = HeroQuality.Elite,
  ChuanShuo = HeroQuality.Legend,
}

export enum CountryType {
  /** In filters: heroes of every country. */
  All = 0,
  Shou = HeroCountry.Orc,
  Ren = HeroCountry.Hum,
  Yi = HeroCountry.Alien,
  Shen = HeroCountry.God,
  Mo = HeroCountry.Devil,
}

export const CountryDes: Readonly<Record<CountryType, number>> = {
  [CountryType.All]: Strings.s200360,
  [CountryType.Shou]: Strings.s200361,
  [CountryType.Ren]: Strings.s200362,
  [CountryType.Yi]: Strings.s200363,
  [CountryType.Shen]: Strings.s200365,
  [CountryType.Mo]: Strings.s200364,
};

/** Which column with materials of the star table applies to a country. */
export enum StarUpCountryType {
  None = 0,
  Normal = 1,
  Special = 2,
}

export const CountryToStarUp: Readonly<Record<CountryType, StarUpCountryType>> = {
  [CountryType.All]: StarUpCountryType.None,
  [CountryType.Shou]: StarUpCountryType.Normal,
  [CountryType.Ren]: StarUpCountryType.Normal,
  [CountryType.Yi]: StarUpCountryType.Normal,
  [CountryType.Shen]: StarUpCountryType.Special,
  [CountryType.Mo]: StarUpCountryType.Special,
};

/** First and last star of each of the three ranges, in tenths. */
export const StarConfig = [
  [10, 50],
  [60, 90],
  [100, 140],
] as const;

/** Number of heroes that must reach a level to open a gate. */
export const LvUpNeedCount = HEROES_OF_A_GATE;

export enum LvUpError {
  NoError = 0,
  Exp = 1,
  Coin = 2,
  QHS = 3,
  Star = 4,
  NeedLv = 5,
  Config = 6,
}

export const StarUpMulStarLimit = 50;
export const StarUpMulMax = 8;
export const RebornMinStar = REBORN_FROM;
export const RESOLVE_MAX_NUM = MOST_RESOLVED;
export const RESOLVE_AUTO_STARS: readonly number[] = [10, 20];
