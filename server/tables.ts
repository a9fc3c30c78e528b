import { Ref } from '../src/base/Ref';
import { RefData, type RefStore } from '../src/base/RefData';
import type { ConfigParms, RefPath, TableData, TableDic } from '../src/base/tables';

let store: RefStore | null = null;

/** The server reads its own copy: in tests a client beside it forgets the common one when it restarts. */
export function keepTables(content: RefStore): void {
  store = content;
}

/** Rules that the client shares read the common tables: while the server works, these are its own. */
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
export function rowsOf<P extends RefPath>(table: P, key?: string): NonNullable<TableDic<P>> {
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

/** A single number of the game, or what else stands in its place. */
export const parameter = <K extends keyof ConfigParms>(id: K): ConfigParms[K] =>
  rowsOf(Ref.Config).get(id)!.parm as ConfigParms[K];
