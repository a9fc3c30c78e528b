/*
 * Adds the activity tables to the shared `Tables` interface by declaration merging, so that a
 * table name leads to the type of its rows. All of it is erased at compile time and no row is
 * checked against it, so a column that changes in the data must be changed here by hand. Names
 * typed `UnreadRow` get no column list in this module.
 */
import type { Asset, AssetName, TextId, UnreadRow, WayId } from './words';

/** Rows shared by all activities, and those of activities without a file of their own. */
declare module './index' {
  interface Tables {
    ActClient: ActClientRow;
    RoutineActivityClient: UnreadRow;
    activityIcon: ActivityIconRow;
    FeatherConfig: FeatherConfigRow;
    RankStrategy: RankStrategyRow;
    ActKaifu: UnreadRow;
    ActNewServerCircle: UnreadRow;
    ActNewServerModle: UnreadRow;
    HeroGiftReward: UnreadRow;
    ChickenGift: ChickenGiftRow;
    ChickenGiftReward: UnreadRow;

    ActTaskLevel: UnreadRow;
    ActTaskLogin: UnreadRow;
    ActTaskRecruitScore: UnreadRow;
    ActTaskPrayScore: UnreadRow;
    ActTaskDiamond: UnreadRow;
    ActTaskHero: UnreadRow;
    ActTaskCharge: UnreadRow;
    ActTaskWeapon: UnreadRow;
    ActTaskStone: UnreadRow;
    ActTaskTurntable: UnreadRow;
    ActTaskGoddess: UnreadRow;

    XThemeGroup: UnreadRow;
    XBcGroup: UnreadRow;
  }
}

export interface ActClientRow {
  icon: AssetName;
  name: TextId;
  type: number;
  /**
   * Narrow with `Array.isArray` before use: a string also has `length` and indexes, so an
   * unchecked `sysID[0]` compiles and yields a character instead of a number.
   */
  sysID: string | number[];
  sort: number;
  banner: AssetName;
  title: AssetName;
  desc: TextId;
}

export interface ActivityIconRow {
  Name: TextId;
  Icon: AssetName;
  act: number;
}

export interface FeatherConfigRow {
  act: number;
  shopID: number;
  endTime: number;
  actIcon: AssetName;
  actname: TextId;
  namePic: AssetName;
  banner: AssetName;
  bannerdec: AssetName;
}

export interface RankStrategyRow {
  rankid: number;
  wayId: WayId;
  desc: TextId;
}

export interface ChickenGiftRow {
  act: number;
  id: number;
  show: Asset[];
  item: number[];
}
