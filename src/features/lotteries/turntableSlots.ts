import { readConfig } from '../activities/readConfig';
import type { Asset } from '../../base/tables';
import type { Rec } from '../../net/schema/fields';

export interface TurntableSlot {
  id: number;
  /** From 1 on; the first one is the grand prize. */
  sort: number;
  reward: Asset[];
  Weight: number;
}

export const slotsOfTurntable = (activity?: Rec<'ActivityRecord'>): readonly TurntableSlot[] =>
  (activity && readConfig<{ rewardCfg?: TurntableSlot[] }>(activity)?.rewardCfg) ?? [];
