/*
 * Types the maze's tables for lookup by path; plot, reward and battle rows are `UnreadRow`, so
 * only settings, equipment and events have their columns described here.
 */
import type { Asset, AssetName, AttributeRow, TextId, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    MazeSetting: MazeSettingRow;
    MazeEquip: MazeEquipRow;
    MazeEvent: MazeEventRow;
    MazePlot: UnreadRow;
    MazeReward: UnreadRow;
    MazeBattle: UnreadRow;
    MazeAttr: AttributeRow;
  }
}

export interface MazeSettingRow {
  mazeId: number;
  mazeReward: Asset[];
}

export interface MazeEquipRow {
  id: number;
  color: number;
  icon: AssetName;
  name: TextId;
  des: TextId;
}

export interface MazeEventRow {
  eventId: number;
  eventType: number;
  show: number;
  name: TextId;
}
