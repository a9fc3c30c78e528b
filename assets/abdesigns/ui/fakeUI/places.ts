import { type SiteName, sites } from '../../../kit/scenery';

/** What the buildings of the town are called. */
export const SITE_NAMES: Readonly<Record<SiteName, string>> = {
  palace: '英雄殿',
  starHall: '星辰殿',
  crystalGate: '异界之门',
  forge: '装备工坊',
  bountyHall: '悬赏阁',
  portal: '英雄召唤',
  wishTree: '祈愿树',
  market: '集市',
  trophy: '排行榜',
  funTent: '游乐园',
};

/** In front of these stand the heroes; from back to front. */
export const SHOWN_SITES = (Object.keys(sites) as SiteName[]).filter(
  (name) => name !== 'trophy' && name !== 'funTent',
);
