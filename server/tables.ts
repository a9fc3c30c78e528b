import { Ref } from '../src/base/Ref';
import { RefData, type RefStore } from '../src/base/RefData';
import type { ConfigParms, ItemRow, RefPath, RowOf, TableData, TableDic } from '../src/base/tables';

let store: RefStore | null = null;

/** Gives the server its own tables: in tests, a client in the same process drops the common ones when it restarts. */
export function keepTables(content: RefStore): void {
  store = content;
}

/** Rules shared with the client read the common tables. During `work` these are the server's own. */
export function withOwnTables<T>(work: () => T): T {
  const others = RefData.refDataMgr;
  RefData.refDataMgr = store;
  try {
    return work();
  } finally {
    RefData.refDataMgr = others;
  }
}

/** A table's rows by the value of their key field. */
export function rowsOf<P extends RefPath>(table: P, key?: keyof RowOf<P> & string): NonNullable<TableDic<P>> {
  const rows = store?.getRefDic(table, key);
  if (!rows) throw new Error(`there is no table ${table}`);
  return rows;
}

/** A table's rows in their order. */
export function listOf<P extends RefPath>(table: P): NonNullable<TableData<P>> {
  const rows = store?.getRefData(table);
  if (!rows) throw new Error(`there is no table ${table}`);
  return rows;
}

/** The row of an item, by its kind and id. */
export const itemRow = (kind: number, subId: number): ItemRow | undefined =>
  listOf(Ref.item).find(({ item_id, sub_id }) => item_id === kind && sub_id === subId);

/** A value from the table of general settings: a number or a list. */
export const parameter = <K extends keyof ConfigParms>(id: K): ConfigParms[K] =>
  rowsOf(Ref.Config).get(id)!.parm as ConfigParms[K];
