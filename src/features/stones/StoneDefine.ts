import type { PKey } from '../../base/PKey';
import type { Rec } from '../../net/schema/fields';
import type { AssetInfo } from '../../framework/hub/AssetInfo';

/** A property and its value. */
export type StoneAttribute = readonly [key: PKey, value: number];

export type StoneRecord = Rec<'StoneRecord'> & {
  /** What it gives by its main attribute and by the others; set when the record is stored. */
  maAttr?: StoneAttribute[];
  saAttr?: StoneAttribute[];
};

/** What tells what a stone gives. */
export type StoneLike = Pick<StoneRecord, 'id' | 'lv' | 'ma' | 'sa'>;

/** By what lists of stones are sorted and filtered. */
export enum StoneClassify {
  star = 0,
  lv = 1,
  color = 2,
  attr = 3,
  lock = 4,
}

export interface SortItem {
  sortType: StoneClassify;
  name: string;
  /** The property, when stones are sorted by one. */
  childSortType?: PKey;
}

/** A choice of suits: `suitId` -1 stands for all of them. */
export interface SuitOption {
  suitId: number;
  name: string;
  /** Stones of it that nobody wears, -1 for no count. */
  num: number;
}

/** What two or four stones of a suit give. */
export interface SuitRow {
  suitNum: number;
  suitId: number;
  action: boolean;
}

/** A row of the lists in which stones are chosen to be sold or changed. */
export interface PickItem {
  stone: StoneRecord;
  info: AssetInfo;
  star: number;
  select: boolean;
  pos: number;
}

/** A goal that the levels of a team's stones can reach. */
export interface SpecialAttribute {
  index: number;
  des: string;
  bar: number;
  barText: string;
  attrName: string;
  attrValue: string;
  isAction: boolean;
  /** The next goal shows how far the team is. */
  showBar: boolean;
}

/** A row of a comparison: the property, its value before and after, and whether it is new. Nothing for a gap. */
export type ChangeRow = readonly [] | readonly [key: PKey, before: number, after: number, isNew?: boolean];

export const PLACES = 6;
/** Stands for all places where one can be chosen. */
export const ALL_PLACES = 7;
/** Stones that are exchanged by choice have so many stars. */
export const BEST_STAR = 6;
