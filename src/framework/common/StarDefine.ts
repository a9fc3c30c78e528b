import { PathDefine } from '../loader/PathDefine';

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

/** The picture of a star; {0} is its tier. */
export const StarPathConfig: Readonly<Record<StarType, string>> = {
  [StarType.Hero]: PathDefine.heroStar,
  [StarType.Equip]: PathDefine.heroStar,
  [StarType.Stone]: PathDefine.stoneStar,
};

/** The picture of half a star; "" where there are none. */
export const HalfStarPathConfig: Readonly<Record<StarType, string>> = {
  [StarType.Hero]: PathDefine.commonHead.img3.cm_icon_star1_half_png.spriteFrame,
  [StarType.Equip]: '',
  [StarType.Stone]: '',
};
