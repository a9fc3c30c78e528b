import type { AssetInfo } from '../framework/hub/AssetInfo';
import { Hero } from './builders';

/** One of the heroes between whom `PlayerHeroInfo` can switch. */
export interface LookedHero {
  isOwn: boolean;
  info: AssetInfo;
  /** The hero's properties, if the caller knows them. */
  attr?: number[];
}

export const genHeroBriefInfo = (
  eid: number,
  heroId: number,
  lv: number,
  star: number,
  isOwn = false,
): LookedHero => ({ isOwn, info: Object.assign(Hero.genDetailCustom(heroId, lv, star), { eid }) });
