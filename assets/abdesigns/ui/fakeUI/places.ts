import type { SiteName } from '../../../kit/scenery';

/** The buildings behind the heroes, from back to front, and their names. */
export const SITE_NAMES: Partial<Record<SiteName, string>> = {
  palace: '斗神殿',
  starHall: '星辰殿',
  crystalGate: '异界之门',
  forge: '装备工坊',
  bountyHall: '悬赏阁',
  portal: '英雄召唤',
  wishTree: '祈愿树',
  market: '集市',
};
export const SHOWN_SITES = Object.keys(SITE_NAMES) as SiteName[];
