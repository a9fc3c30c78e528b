/*
 * The types of the configuration tables' rows, in a file for each feature or for a few small ones. Each file begins
 * with the names of its tables. It contains only types, so nothing of it gets into a bundle.
 */
import type { HeaderRowPath } from '../keyed';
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
 * Maps a table's name to the type of its rows or, for the few tables that are a single record, to that record. Each
 * of these files declares its own tables.
 */
export interface Tables {}

type TableName = keyof Tables & keyof typeof Ref;
type RecordTable = 'WeaponRate' | 'CampParm' | 'WarParma' | 'LanguageText';

/** The path of any table. */
export type RefPath = (typeof Ref)[TableName];
type NameOf<P extends RefPath> = { [N in TableName]: (typeof Ref)[N] extends P ? N : never }[TableName];

/** The row type of the table at a path. */
export type RowOf<P extends RefPath> = Tables[NameOf<P>];

/** A table as it is stored: a list of rows, a header followed by value lists, or a single record. */
export type TableData<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : P extends HeaderRowPath
      ? [columns: string[], ...rows: Value[][]]
      : RowOf<P>[];

/** A table as a map by its key field; in `item`, each kind has an inner map by sub id. */
export type TableDic<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends 'item'
      ? Map<number, Map<number, RowOf<P>>>
      : Map<number, RowOf<P>>;
