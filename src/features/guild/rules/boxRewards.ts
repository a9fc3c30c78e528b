import type { ArmyDonateRewardRow, Asset } from '../../../base/tables';

/** From this guild level on the boxes hold more. */
const GREAT = 10;

/** The contents of a box for the members of a guild. */
export const boxRewards = (row: ArmyDonateRewardRow | undefined, level: number): Asset[] =>
  (level >= GREAT ? row?.reward2 : row?.reward) ?? [];
