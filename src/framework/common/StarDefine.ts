import { PathAutoGen } from '../PathAutoGen';

export enum StarType {
  Hero = 0,
  Equip = 1,
  Stone = 2,
}

/** First and last count of stars of each tier, from tier 1. */
export const StarQualityConfig: Readonly<Record<StarType, readonly (readonly [number, number])[]>> = {
  [StarType.Hero]: [
    [1, 5],
    [6, 9],
    [10, 14],
  ],
  [StarType.Equip]: [[1, 3]],
  [StarType.Stone]: [[1, 6]],
};

const images = PathAutoGen.assets.abdesigns.ui.common.img3;
const starOfTier = `${images.head}/cm_icon_star{0}/spriteFrame`;

/** The picture of a star; {0} is its tier. */
export const StarPathConfig: Readonly<Record<StarType, string>> = {
  [StarType.Hero]: starOfTier,
  [StarType.Equip]: starOfTier,
  [StarType.Stone]: images.cm_icon_star4_png.spriteFrame,
};

/** The picture of half a star; "" where there are none. */
export const HalfStarPathConfig: Readonly<Record<StarType, string>> = {
  [StarType.Hero]: images.cm_icon_star1_half_png.spriteFrame,
  [StarType.Equip]: '',
  [StarType.Stone]: '',
};
