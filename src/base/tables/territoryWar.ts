import type { WeekTaskRow } from './tasks';
import type { Asset, AssetName, Point, TextId, UnreadRow, Value } from './words';

declare module './index' {
  interface Tables {
    cfgTaoContendForHegemonyConfig: CfgTaoContendForHegemonyConfigRow;
    cfgTaoCorpsReward: CfgTaoCorpsRewardRow;
    cfgTaoDailyreward: WeekTaskRow;
    cfgTaoTerritoryReward: UnreadRow;
    cfgTaoterritory: CfgTaoterritoryRow;
    cfgTaocrystal: CfgTaocrystalRow;
    cfgTaotilishop: CfgTaotilishopRow;
    XHegeGroup: UnreadRow;
  }
}

export interface CfgTaoContendForHegemonyConfigRow {
  Id: number;
  parm: Value; // number; row 31 [morale per item, stamina per item]
}

export interface CfgTaoCorpsRewardRow {
  ranking: [from: number, to: number];
  reward: Asset[];
}

export interface CfgTaoterritoryRow {
  id: number;
  position: number;
  name: TextId;
  crystaNum: number;
  nameIcon: AssetName;
  iconUi: AssetName;
  reward: Asset[];
  crystalPos: number[][];
  crystalId: number[][];
}

export interface CfgTaocrystalRow {
  id: number;
  outPut: number;
  name: TextId;
  level: number;
  model: AssetName;
  levelXy: Point;
  icon: AssetName;
  reward: Asset[];
  help: TextId;
}

export interface CfgTaotilishopRow {
  id: number;
  type: number;
  reward: Asset[];
  buyNum: number;
  chargeId: number[] | number; // consecutive prices, or the id of a row in the charge table
}
