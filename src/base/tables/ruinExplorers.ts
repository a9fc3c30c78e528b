import type { PlacedPiece } from './campaign';
import type { Asset, BoardMapId, TextId, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    Mysterious: MysteriousRow;
    MysteriousDaily: MysteriousDailyRow;
    MysteriousReward: UnreadRow;
    MysteriousMap: MysteriousMapRow;
  }
}

export interface MysteriousRow {
  act: number;
  configName: TextId;
  showReward: Asset[];
  xiaoRes: number[];
  shop: number;
  SPshop: number;
  picTips: number;
}

export interface MysteriousDailyRow {
  id: number;
  target: number[];
}

export interface MysteriousMapRow {
  levelID: number;
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[];
}
