import type { AssetInfo } from './AssetInfo';

export enum RewardViewCloseType {
  autoClose = 0,
  clickClose = 1,
}

export enum RewardViewType {
  Normal = 0,
}

/** What the `RewardView` screen is opened with. */
export interface RewardParam {
  rewards: readonly AssetInfo[];
  /** Called when the player has seen the rewards. */
  callback?: (() => void) | null;
  closeType?: RewardViewCloseType;
  viewType?: RewardViewType;
  /** For big prizes: plays an animation. */
  isBigReward?: boolean | 1 | null;
  /** An additional line of text. */
  info?: string;
  title?: string;
}
