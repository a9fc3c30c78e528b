import { XWeapon } from '../../items/builders';
import type { WeaponSlot } from '../board/XDefine';

/** How often a carried weapon can be used when a board starts. */
export const usesOf = ({ skillId, max, isPaid }: WeaponSlot): number =>
  isPaid ? max : Math.min(XWeapon.has(skillId), max);
