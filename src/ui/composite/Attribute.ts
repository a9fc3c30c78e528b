import { getAttrDesc, getAttrDescNum, getPropIcon } from '../helpers/Attribute';
import type { PKey } from '../../base/PKey';

/* Turns properties into texts for a row: `import * as Attribute from './Attribute'`. */

/** A property of a hero or of an item, with its value after a change. */
export interface AttrRecord {
  id: PKey;
  value: number;
  nextValue?: number;
}

/** The texts and pictures that an `AttrComp` shows; "" for none. */
export interface AttrInfo {
  iconUrl: string;
  name: string;
  value: string;
  nextValue: string;
  bgUrl: string;
  /** The difference between both values. */
  dValue: string;
}

export const base = (key: PKey, value: number, nextValue = 0, sysId = -1): AttrInfo => ({
  iconUrl: getPropIcon(key),
  name: getAttrDesc(key, sysId),
  value: getAttrDescNum(key, value),
  nextValue: nextValue ? getAttrDescNum(key, nextValue) : '',
  bgUrl: '',
  dValue: '',
});

/** Like `base`, but with the difference, and with the next value even if it is 0. */
export const baseDValue = (key: PKey, value: number, nextValue = 0, sysId = -1): AttrInfo => ({
  ...base(key, value, nextValue, sysId),
  nextValue: getAttrDescNum(key, nextValue),
  dValue: getAttrDescNum(key, nextValue - value),
});
