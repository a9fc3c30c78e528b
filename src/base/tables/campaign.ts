import type {
  Asset,
  AssetName,
  AttributeId,
  AttributeRow,
  BoardMapId,
  PassId,
  Point,
  TextId,
  UnitId,
  UnreadRow,
} from './words';

/** Tables of the campaign, the abyss and the daily copies. */
declare module './index' {
  interface Tables {
    MLineChapter: MLineChapterRow;
    MLineBattle: BattleChapterRow;
    MLineMission: MLineMissionRow;
    MLineRandom: MLineRandomRow;
    ChapAttr: AttributeRow;

    AbyssChapter1: AbyssChapter1Row;
    AbyssChapter2: AbyssChapter1Row;
    AbyssChapter3: AbyssChapter1Row;
    AbyssChapter4: AbyssChapter1Row;
    AbyssReward1: AbyssReward1Row;
    AbyssReward2: AbyssReward1Row;
    AbyssReward3: AbyssReward1Row;
    AbyssReward4: AbyssReward1Row;
    AbyssBattle1: BattleChapterRow;
    AbyssBattle2: BattleChapterRow;
    AbyssBattle3: BattleChapterRow;
    AbyssBattle4: BattleChapterRow;

    DailyCopySetting: DailyCopySettingRow;
    DailyCopyMission: DailyCopyMissionRow;
    DailyCopyBattle: UnreadRow;
  }
}

export interface MLineChapterRow {
  id: number;
  bg: AssetName;
  name: TextId;
  dec: TextId;
  position_array: Point[];
  roadDot: Point[];
  mission_array: PassId[];
}

/** A piece that a level puts on a board; cells count from 1. From a list, one entry is chosen at random. */
export type PlacedPiece = [
  cells: number | number[],
  cellType: number,
  pieces: number | number[],
  levelOrAttributes: number | number[],
  counters: { comboNum: number; jiHuo: boolean; waitNum: number; grey: boolean } | null,
];

/** The enemies of a board battle; entries at the same position of the lists belong together. */
export interface EnemyWave {
  aq: [unit: UnitId, count: number][];
  bb: number[]; // levels of the units
  attribute: AttributeId[];
  star?: number[];
}

export interface BattleEntry {
  p: PassId;
  r: number; // background of the fight
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[]; // number of moves
  ad: EnemyWave[];
  av: number;
}

export interface BattleChapterRow {
  a: number;
  j: BattleEntry[];
}

export interface MLineMissionRow {
  Role_level_limit: number;
  hang_reward: Asset[];
  id: number;
  show: Asset;
  hang_time: [kind: number, seconds: number][];
  pass_reward: Asset[];
}

export interface MLineRandomRow {
  a: number;
  show: Asset[];
}

export interface AbyssChapter1Row {
  id: number;
  missionArray: number[];
  positionArray: number[][];
  roadDot: number[][];
  bg: AssetName;
  name: TextId;
  dec: TextId;
}

export interface AbyssReward1Row {
  id: number;
  roleLevel: number;
  preHard: number;
  prePass: number;
  passReward: Asset[];
}

export interface DailyCopySettingRow {
  missionType: number;
  openCycle: number[];
  freeTime: number;
  needDiamond: Asset[];
  mission: number[];
}

export interface DailyCopyMissionRow {
  missionId: number;
  pass: number;
  missionName: TextId;
  needCe: number;
  reward: Asset[];
}
