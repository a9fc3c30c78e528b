import type { PKey } from '../../base/PKey';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { Rec } from '../../net/schema/fields';

export type WeaponRecord = Rec<'WeaponRecord'>;

export interface SortedWeapon {
  wpId: number;
  sort: number;
}

export interface AttributeLine {
  id: PKey;
  value: number;
  /** After a change. */
  nextValue?: number;
}

export interface WashAttribute {
  id: PKey;
  value: number;
  color: number;
  /** The weapon's very own attribute. */
  isPerl: boolean;
}

/** All that one attribute can become, by wash code. */
export interface WashGroup {
  id: PKey;
  title: string;
  attrs: Map<number, string>;
}

/** The wash codes at which washing by itself ends, by their places in the list of all. */
export type AutoWashMap = ReadonlyMap<number, number>;
/** Whether it has begun. */
export type StartAutoWash = (wanted: AutoWashMap) => Promise<boolean>;

export interface UpgradeCost {
  info: AssetInfo;
  maxNum: number;
}

/** What weapons of one grade give to make a material. */
export interface MaterialStep {
  w: { w: WeaponRecord; sort: number }[];
  /** How many are missing, 0 or less for none. */
  time: number;
  needCoin: number;
  has: number;
}
export type MaterialPlan = Map<number, MaterialStep>;
