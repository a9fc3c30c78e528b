import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

export enum RewardState {
  Claimable = 0,
  /** Nobody has come so far. */
  Unreached = 1,
  Claimed = 2,
}

/** A milestone with its reward. */
export interface RewardRow {
  value: number;
  /** From 0. */
  index: number;
  reward: AssetInfo;
  /** Who was the first there. */
  playerInfo: { Pioneer: Rec<'PioneerRecord'>; playerIntro?: PlayerIntro } | null;
  /** Set once the player has taken the reward. */
  Melon: Rec<'MilestoneClaim'> | null;
  score: number;
}

export function stateOf({ playerInfo, Melon }: Pick<RewardRow, 'playerInfo' | 'Melon'>): RewardState {
  if (playerInfo === null) return RewardState.Unreached;
  return Melon === null ? RewardState.Claimable : RewardState.Claimed;
}

/** What can be taken comes first, what was taken last. */
export const scoreOf = (state: RewardState, index: number): number => index + 100_000 * (state + 1);
