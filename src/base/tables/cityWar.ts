/*
 * Types the city war tables for lookup by path; three of them are declared as `UnreadRow`, so
 * their columns are not described here.
 */
import type { Asset, AssetName, AttributeRow, Point, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    WarMap: UnreadRow;
    WarMapPos: WarMapPosRow;
    WarWorkShop: WarWorkShopRow;
    WarParma: WarParmaRow;
    WarBattle: UnreadRow;
    WarAttr: AttributeRow;
    XWarGroup: UnreadRow;
  }
}

export interface WarMapPosRow {
  mapId: number;
  bg: AssetName;
  positionArray: Point[];
  positionArraySp: Point[];
}

export interface WarWorkShopRow {
  id: number;
  level?: number;
  outPut: number;
  iconScale: number;
}

/**
 * `WarParma` is one of the index's record tables: its data is this object itself, not a list of
 * rows, so columns are read from it directly.
 */
export interface WarParmaRow {
  holdTime: number;
  tired: number[];
  guard: number;
  unableGrab: number;
  grabTime: number;
  clearCD: number;
  clearCDCost: Asset[];
}
