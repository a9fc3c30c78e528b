/** What keeps a pet from its next level. */
export enum BeastUpLimit {
  /** A piece of its equipment must rise first. */
  Equipment = 0,
  None = 1,
  Top = 2,
}

/** Items that raise equipment. */
export const MATERIALS: readonly number[] = [19, 23];

/** The shop that sells equipment for food. */
export const BEAST_SHOP = 1001;

/** What the screen of a pet's equipment is opened with; its tabs share it. */
export interface BeastEquipParam {
  beastId: number;
  equips: number[];
  /** The chosen piece. */
  index: number;
}
