import type { Asset, Value } from './words';

declare module './index' {
  interface Tables {
    Wheel: WheelRow;
    TurntableReward: TurntableRewardRow;
    TurntableParm: TurntableParmRow;
    Goddess: GoddessRow;
    GoddessConfig: GoddessConfigRow;
  }
}

export interface WheelRow {
  Id: number;
  pass: number;
  reward: Asset;
}

export interface TurntableRewardRow {
  id: number;
  reward: Asset[];
  best: number;
}

export interface TurntableParmRow {
  config: number;
  param: Value; // by row: 1, 2, 3, 8 number; 4 [kind, amount]; 5, 6 asset; 7 [up to, price][]
}

export interface GoddessRow {
  id: number;
  act: number;
  reward: Asset[];
  show: number;
}

export interface GoddessConfigRow {
  id: number;
  config: Value; // by row: 1 asset[][] (eight); 2, 4 asset[]; 3 number
}
