import type { Asset, AssetName, BuffId, TextId, UnreadRow, WayId } from './words';

declare module './index' {
  interface Tables {
    map: BoardMapRow;
    MLineOrgan: MLineOrganRow;
    TOOL_SKELETON: OrganDisplayRow;
    MLineitemOrgan: MLineitemOrganRow;
    MLineitemOrganBehave: MLineitemOrganBehaveRow;
    stunt: StuntRow;
    bossBuff: UnreadRow;
  }
}

export interface BoardMapRow {
  id: number;
  map: number[][];
}

export interface MLineOrganRow {
  ID: number;
  jf: number;
  waitNUM: number;
  parameter: number[];
  Name: TextId;
  describe1: TextId;
  describe2: TextId;
  describe3: TextId;
}

export interface OrganDisplayRow {
  picId: number;
  sxSkeletonName: AssetName;
  unitScale: number[];
  width: number;
  height: number;
  effect: AssetName[];
  effect_pos: number;
}

export interface MLineitemOrganRow {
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
  parm: number[] | number[][]; // the form depends on the kind
  levelRequest: number;
  useType: number;
  reward: Asset[];
  get: [way: WayId, ...number[]][];
  WeaponConditionType: [condition: number, firstArgument: number, secondArgument: number];
  GridRoundTyep: number;
  WeaponContentType: [content: number, argument: number][];
  behave_id: number;
  info_battle: TextId;
}

export interface MLineitemOrganBehaveRow {
  skill_id: number;
  display: [animation: string, placement: number][];
}

export interface StuntRow {
  id: number;
  type: number;
  parameter: number[];
  buffer: BuffId[];
  name: TextId;
  des: TextId;
  icon: AssetName;
  display: number;
}
