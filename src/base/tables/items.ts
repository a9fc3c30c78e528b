/*
 * Types the tables of things a player can own or wear. `item`, `money` and `gaine` have one row
 * type, but `TableDic` nests only `item`, so a lookup that works there fails on the others.
 */
import type { Asset, AssetName, HeroFamily, TextId, UnreadRow, WayId } from './words';

/** Tables of items, of hero pieces, and of the heads and frames of avatars. */
declare module './index' {
  interface Tables {
    item: ItemRow;
    money: ItemRow;
    gaine: ItemRow;
    HeroPic: HeroPicRow;
    HeroPicPool: UnreadRow;
    RoleHead: RoleHeadRow;
    RoleFrame: RoleFrameRow;
  }
}

export interface ItemRow {
  item_id: number;
  sub_id: number;
  visable: number;
  sort: number;
  quality: number;
  image: AssetName;
  item_name: TextId;
  item_des: TextId;
  effect: number;
  use: number;
  cost: number;
  /**
   * Test `Array.isArray(parm[0])` to tell the forms apart; an empty list fits both and has to be
   * handled on its own.
   */
  parm: number[] | number[][]; // the form depends on the kind
  levelRequest: number;
  useType: number;
  reward: Asset[];
  get: [way: WayId, ...number[]][];
}

export interface HeroPicRow {
  sub_id: number;
  item_name: TextId;
  item_des: TextId;
  quality: number;
  star: number;
  upgradeNum: number;
  useType: number;
  heroId: HeroFamily;
  poolId: number;
  country: number;
  image: AssetName;
}

export interface RoleHeadRow {
  headId: number;
  rank: number;
  picId: AssetName;
  getDesc: Asset;
  name: TextId;
  des: TextId;
  /**
   * Plain way ids, without the extra numbers that follow the id in an item's `get`.
   */
  way: WayId[];
}

export interface RoleFrameRow {
  frameId: number;
  rank: number;
  picId: AssetName;
  name: TextId;
  des: TextId;
  quality: number;
  time: number;
  way: WayId[];
}
