import { ASSET } from '../../base/ASSET';
import { Ref } from '../../base/Ref';
import type { ItemRow, RefPath, RowOf, TableDic } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Item } from '../../items/builders/Item';

/* The tables of hero stones. */

/** The rows of a table by their key; empty until the tables have loaded. */
const rowsOf = <P extends RefPath>(table: P, key?: keyof RowOf<P> & string): NonNullable<TableDic<P>> =>
  RefDataMgr.inst.getRefDic(table, key) ?? (new Map<never, never>() as unknown as NonNullable<TableDic<P>>);

export const stoneRows = () => rowsOf(Ref.Stone);
export const suitRows = () => rowsOf(Ref.StoneSuit);
export const levelRows = () => rowsOf(Ref.StoneLevel, 'stoneLevel');
export const coefficients = () => rowsOf(Ref.StoneCoefficient).get(1);
export const goalRows = () => rowsOf(Ref.stoneAttribute);
export const adviceRows = () => rowsOf(Ref.StoneRecommend, 'familyId');

/** The row of an experience item; its parameters are `[experience, coins]`. */
export const dustRow = (subId: number) =>
  Item.getRaw(Item.genKey(ASSET.stoneExp, subId)) as (ItemRow & { parm: number[] }) | undefined;
