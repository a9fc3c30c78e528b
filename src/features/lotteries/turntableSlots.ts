import { readConfig } from '../activities/readConfig';
import type { Asset } from '../../base/tables';
import type { Rec } from '../../net/schema/fields';

export interface TurntableSlot {
  id: number;
  /** Place on the wheel, from 1; 1 is the grand prize. */
  sort: number;
  reward: Asset[];
  Weight: number;
}

export const slotsOfTurntable = (activity?: Rec<'ActivityRecord'>): readonly TurntableSlot[] =>
  (activity && readConfig<{ rewardCfg?: TurntableSlot[] }>(activity)?.rewardCfg) ?? [];
