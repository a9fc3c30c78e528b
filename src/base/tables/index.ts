/*
 * What the configuration tables hold, a file for each feature or a few small ones. Each begins with its tables' names.
 * Types only: nothing here reaches a bundle.
 */
import type { Ref } from '../Ref';
import type { Value } from './words';

export type * from './activities';
export type * from './arenas';
export type * from './battle';
export type * from './beastIsland';
export type * from './board';
export type * from './braveTower';
export type * from './camp';
export type * from './campaign';
export type * from './carnival';
export type * from './charge';
export type * from './cityWar';
export type * from './config';
export type * from './draws';
export type * from './eggLeague';
export type * from './equipment';
export type * from './friends';
export type * from './godWar';
export type * from './guide';
export type * from './guild';
export type * from './heroes';
export type * from './items';
export type * from './maze';
export type * from './pagoda';
export type * from './pets';
export type * from './ranks';
export type * from './recruit';
export type * from './ruinExplorers';
export type * from './shop';
export type * from './skill';
export type * from './system';
export type * from './tasks';
export type * from './territoryWar';
export type * from './witBattle';
export type * from './words';

/**
 * From a table's name to its row; for the few tables that are one record, to that record. Each of these files declares
 * its own.
 */
export interface Tables {}

type TableName = keyof Tables & keyof typeof Ref;
type RecordTable = 'WeaponRate' | 'CampParm' | 'WarParma' | 'LanguageText';
type HeaderRowTable =
  | 'SKILL_RAW'
  | 'ChapAttr'
  | 'EquipAttr'
  | 'OtherAttr'
  | 'TowerAttr'
  | 'StoneAttr'
  | 'WeaponAttr'
  | 'CampAttr'
  | 'ArenaAttr'
  | 'ArmyAttr'
  | 'BeastsLoftAttr'
  | 'BeastIslandAttr'
  | 'collegeAttr'
  | 'mergeArenaAttr'
  | 'braveTowerAttr'
  | 'medicinalPowderAttr';

/** The path of a table. */
export type RefPath = (typeof Ref)[TableName];
type NameOf<P extends RefPath> = { [N in TableName]: (typeof Ref)[N] extends P ? N : never }[TableName];

/** A row of the table at a path. */
export type RowOf<P extends RefPath> = Tables[NameOf<P>];

/** A table as it is stored: its rows, a header and value lists, or one record. */
export type TableData<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends HeaderRowTable
      ? [columns: string[], ...rows: Value[][]]
      : RowOf<P>[];

/** A table by the value of its key field; `item` has a second map by sub id below each kind. */
export type TableDic<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends 'item'
      ? Map<number, Map<number, RowOf<P>>>
      : Map<number, RowOf<P>>;
