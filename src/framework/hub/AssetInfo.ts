import type { Rec } from '../../net/schema/fields';
import type { ItemAni, ItemAniLayer } from './AssetDefine';

/** What some replies carry as a reward. */
export type RewardRecord = Pick<Rec<'AssetItem'>, 'proId' | 'subId' | 'num'>;

/** An item or a reward, ready to be shown. `genAssetInfo` and its like make it. */
export interface AssetInfo {
  proId: number;
  subId: number;
  num: number;
  name: string;
  dec: string;
  /** 1 white to 9 cyan; of a hero his own, which is two lower. */
  quality: number;
  /** Paths of pictures. */
  bgUrl: string;
  iconUrl: string;
  kuangUrl?: string;
  /** By layer: the paths of effects, joined by "#". */
  animsMap?: Map<ItemAniLayer, string>;
  addAnim(effect: ItemAni, layer?: ItemAniLayer): AssetInfo;
  delAnim(effect: ItemAni, layer?: ItemAniLayer): AssetInfo;

  /** Of a hero and his pieces in tenths. */
  star?: number;

  /** Heroes: upright as a card, or square. */
  card?: boolean;
  country?: number;
  countryUrl?: string;
  atkType?: number;
  atkTypeUrl?: string;
  quaTag?: number;
  quaTagUrl?: string;
  /** A skill of his own: its picture and how many he has. Set by the screens that show it. */
  sxkillIcon?: string;
  sxkillNum?: number;
  isAltar?: boolean;

  /** Of a hero or a stone; of a weapon one for each attribute. */
  lv?: number | readonly number[];
  /** The owned hero or weapon. */
  eid?: number;

  /** Equipment. */
  type?: number;

  /** The owned stone, and 1 when it is locked. */
  stid?: number;
  lock?: number;
  kuang?: string;
  posType?: number;
  suitId?: number;

  /** Pieces: what they make, and how many make one. */
  weaponId?: number;
  upgradeNum?: number;

  /** Boxes: a `BoxUserType`, and the seconds of idle time in it. */
  useType?: number;
  /** Also of a player's frame: how long it lasts. */
  time?: number;
  rank?: number;
  /** Of a frame: how often it was won. */
  getNum?: number;

  /** Of a weapon: what washing gave it, its end in seconds (0 for none), and whether a hero wears it. */
  wa?: readonly number[];
  tsp?: number;
  isWear?: boolean;
}
