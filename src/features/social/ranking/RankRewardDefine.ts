import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

export enum RewardState {
  Claimable = 0,
  /** No player has reached the milestone. */
  Unreached = 1,
  Claimed = 2,
}

/** A milestone with its reward. */
export interface RewardRow {
  value: number;
  /** Counted from 0. */
  index: number;
  reward: AssetInfo;
  /** The first player who reached the milestone; null if nobody has. */
  playerInfo: { Pioneer: Rec<'PioneerRecord'>; playerIntro?: PlayerIntro } | null;
  /** Set once the player has taken the reward. */
  Melon: Rec<'MilestoneClaim'> | null;
  score: number;
}

export function stateOf({ playerInfo, Melon }: Pick<RewardRow, 'playerInfo' | 'Melon'>): RewardState {
  if (playerInfo === null) return RewardState.Unreached;
  return Melon === null ? RewardState.Claimable : RewardState.Claimed;
}

/** Sort key: rewards that can be taken come first, taken ones last. */
export const scoreOf = (state: RewardState, index: number): number => index + 100_000 * (state + 1);
