import type { PKey } from '../../base/PKey';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { Rec } from '../../net/schema/fields';

export type WeaponRecord = Rec<'WeaponRecord'>;

/** Why a hero wears no weapon. */
export enum NoWeapon {
  fewStars = -1,
  lowQuality = -2,
  noneOwned = -3,
}

export interface SortedWeapon {
  wpId: number;
  sort: number;
}

export interface AttributeLine {
  id: PKey;
  value: number;
  /** Value after the next change. */
  nextValue?: number;
}

export interface WashAttribute {
  id: PKey;
  value: number;
  color: number;
  /** True for the weapon's personal attribute, false for common ones. */
  isPerl: boolean;
}

/** All values that washing can give an attribute, by wash code. */
export interface WashGroup {
  id: PKey;
  title: string;
  attrs: Map<number, string>;
}

/** Wash codes that end automatic washing, by their index in the list of all codes. */
export type AutoWashMap = ReadonlyMap<number, number>;
/** Starts automatic washing; resolves to whether it has started. */
export type StartAutoWash = (wanted: AutoWashMap) => Promise<boolean>;

export interface UpgradeCost {
  info: AssetInfo;
  maxNum: number;
}

/** Weapons of one grade in a plan to make missing ones. */
export interface MaterialStep {
  w: { w: WeaponRecord; sort: number }[];
  /** How many are missing, 0 or less for none. */
  time: number;
  needCoin: number;
  has: number;
}
export type MaterialPlan = Map<number, MaterialStep>;
