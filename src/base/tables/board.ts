/*
 * Types the rows for board layouts, the organs on them, their display and behaviour, and stunts,
 * and merges them into `Tables` for the compiler alone. One organ table builds on the general item
 * row; the others stand by themselves.
 */
import type { ItemRow } from './items';
import type { AssetName, BuffId, TextId, UnreadRow } from './words';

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

/**
 * Inherits the item columns, so a row also fits wherever an `ItemRow` is expected; a column
 * redeclared here must stay compatible with the inherited one.
 */
export interface MLineitemOrganRow extends ItemRow {
  /**
   * One flat triple, whereas `WeaponContentType` is a list of pairs: `[0]` is the condition here
   * but a whole pair there.
   */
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
