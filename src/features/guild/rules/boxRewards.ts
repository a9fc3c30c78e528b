import type { ArmyDonateRewardRow, Asset } from '../../../base/tables';

/** From this level of the guild on its boxes hold more. */
const GREAT = 10;

/** What a box holds for the members of a guild. */
export const boxRewards = (row: ArmyDonateRewardRow | undefined, level: number): Asset[] =>
  (level >= GREAT ? row?.reward2 : row?.reward) ?? [];
