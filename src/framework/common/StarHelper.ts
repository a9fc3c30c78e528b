import { Singleton } from '../ecs/Singleton';
import { StarQualityConfig, StarType } from './StarDefine';
import { Strings } from './Strings';
import { TextLanguage } from './TextLanguage';

/** The texts of 1 to 15 stars follow each other. */
const ONE_STAR = Strings.s3184001;
const MOST_STARS = 15;

export class StarHelper extends Singleton<StarHelper>() {
  /**
   * In which tier to draw a star value, and how many: [0, 0] when it is in none, tier -1 where there are no tiers.
   * Heroes count in tenths of a star, so 15 gives one and a half.
   */
  getStarInfo(type: StarType, value: number): [tier: number, count: number] {
    if (type === StarType.Stone) return [-1, value];
    const stars = type === StarType.Hero ? value / 10 : value;
    const tiers = StarQualityConfig[type] ?? [];
    const tier = tiers.findIndex(([first, last]) => first <= stars && stars <= last);
    return tier < 0 ? [0, 0] : [tier + 1, stars - tiers[tier]![0] + 1];
  }

  getStarText(count: number): string {
    const isKnown = Number.isInteger(count) && count >= 1 && count <= MOST_STARS;
    return isKnown ? TextLanguage.getText(ONE_STAR + count - 1) : '';
  }

  getStarInfoText(type: StarType, value: number): string {
    return this.getStarText(this.getStarInfo(type, value)[1]);
  }
}
