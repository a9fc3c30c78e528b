import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';

/*
 * What the main screens show of features that are still to come: imported in their place when they are there.
 */

export const GodWarHelper = {
  /** Tells in the town that gods fight. */
  async showBanner(): Promise<boolean> {
    return false;
  },

  /** What the time of a round runs out for: `size` players are left before it. */
  getNextRankCdDec(isFighting: boolean, size: number): string {
    const round = size === 1 ? 0 : size === 2 ? 1 : 2;
    const texts = isFighting
      ? [Strings.s2420045, Strings.s2420046, Strings.s2420047]
      : [Strings.s2420023, Strings.s2420022, Strings.s2420021];
    return formats(TextLanguage.getText(texts[round]!), size);
  },
};

/** What the systems still to come are sorted by. */
export enum NoticeType {
  LV = 0,
  PASS = 1,
}
