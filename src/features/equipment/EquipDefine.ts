/** Where equipment is worn; a hero's list of equipment has it at this number minus 1. */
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

export const EQUIP_TYPES = [EquipType.Hats, EquipType.Weapons, EquipType.Shoes, EquipType.Clothes] as const;
