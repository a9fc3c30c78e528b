import { ASSET } from '../base/ASSET';

/** A hero's card with a level and stars that are not those of an own one. */
export const genCardDetailCustom = (subId: number, lv: number, star: number) => ({
  proId: ASSET.hero,
  subId,
  num: 1,
  card: true,
  lv,
  star,
});
