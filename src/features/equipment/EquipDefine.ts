/** Where a piece is worn; the place in a hero's list is one less. */
export enum EquipType {
  All = -1,
  Hats = 1,
  Weapons = 2,
  Shoes = 3,
  Clothes = 4,
}

export enum EquipIndex {
  Hats = 0,
  Weapons = 1,
  Shoes = 2,
  Clothes = 3,
}

/** What the window of a piece offers. */
export enum EquipState {
  None = 0,
  Bag = 1,
  Operate = 2,
  Dress = 3,
}

export const EQUIP_TYPES = [EquipType.Hats, EquipType.Weapons, EquipType.Shoes, EquipType.Clothes] as const;
