import { ItemSubType } from '../../base/ItemDefine';

/** What prevents a pet from reaching its next level. */
export enum BeastUpLimit {
  /** One of its pieces of equipment must rise first. */
  Equipment = 0,
  None = 1,
  Top = 2,
}

/** Seconds after which a power that is still running to a new value shows it at once. */
export const RISE = 0.63;

/** Ids of the items that raise equipment. */
export const MATERIALS: readonly number[] = [ItemSubType.PetIron, ItemSubType.PetStar];

/** Id of the shop that sells equipment for food. */
export const BEAST_SHOP = 1001;

/** Parameter of the screen of a pet's equipment, also handed to its tabs. */
export interface BeastEquipParam {
  beastId: number;
  equips: number[];
  /** Index of the chosen piece. */
  index: number;
}
