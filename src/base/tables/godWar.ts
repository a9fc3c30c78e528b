/*
 * Types the god war tables, with one row type for both reward tables, where rank rewards are a
 * list but each guess column is a single asset.
 */
import type { Asset, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    GodWarReward: GodWarRewardRow;
    GodWarCrossReward: GodWarRewardRow;
    XGodWarGroup: UnreadRow;
  }
}

export interface GodWarRewardRow {
  id: number;
  rankReward: Asset[];
  guessNeedItem: Asset;
  guessNeedCion: Asset;
  guessReward: Asset;
  guessRewardMore: Asset;
  guessLoseReward: Asset;
  guessLoseRewardMore: Asset;
}
