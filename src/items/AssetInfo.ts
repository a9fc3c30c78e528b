import type { Rec } from '../net/schema/fields';

/** What some replies carry as a reward. */
export type RewardRecord = Pick<Rec<'AssetItem'>, 'proId' | 'subId' | 'num'>;

/** An item or a reward, ready to be shown. */
export interface AssetInfo {
  proId: number;
  subId: number;
  num: number;
  param?: number;
  name: string;
  /** 1 white to 9 cyan. */
  quality: number;
  /** The path of a picture. */
  iconUrl: string;
  /** Of a hero, in tenths. */
  star?: number;
  /** Of a weapon: its levels, what washing gave it, and its end in seconds, 0 for none. */
  lv?: readonly number[];
  wa?: readonly number[];
  tsp?: number;
}
