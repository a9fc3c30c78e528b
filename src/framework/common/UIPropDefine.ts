import { PKey } from '../../base/PKey';
import { Strings } from './Strings';

/** Values that growth screens show in addition to the properties of `PKey`. */
export enum CustomPKey {
  lv = 100,
  score = 101,
  lvTop = 102,
}

/** Text ids of their names. */
export const CustomDes: Readonly<Record<CustomPKey, number>> = {
  [CustomPKey.lv]: Strings.s200010,
  [CustomPKey.lvTop]: Strings.s200022,
  [CustomPKey.score]: Strings.s10050,
};

/** Both enums together, from names to numbers and back. */
export const UIPKey = { ...PKey, ...CustomPKey };

const allKeys = Object.values(UIPKey).filter((key) => typeof key === 'number');

/**
 * Whether lists of differences show a property. The remaining life (`hp`) is left out: it is no property of the hero.
 */
export const PropShowOpen: Readonly<Record<number, boolean>> = Object.fromEntries(
  allKeys.map((key) => [key, key !== PKey.hp]),
);

/** The order in which properties are shown. */
export const PropSort: Readonly<Record<number, number>> = {
  [PKey.damage]: 1,
  [PKey.phyDefence]: 2,
  [PKey.hp]: 3,
  [PKey.maxHp]: 3,
  [PKey.critical]: 4,
  [PKey.vsCritical]: 5,
  [PKey.vsDodge]: 6,
  [PKey.dodge]: 7,
  [PKey.weaponDamage]: 8,
  [PKey.helmetDamage]: 9,
  [PKey.weaponMaxHp]: 10,
  [PKey.armorMaxHp]: 11,
  [PKey.bootsMaxHp]: 12,
  [PKey.helmetPhyDefence]: 13,
  [PKey.armorPhyDefence]: 14,
  [PKey.bootsPhyDefence]: 15,
};
