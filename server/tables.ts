import type { RefStore } from '../src/base/RefData';
import type { RefPath, TableData, TableDic } from '../src/base/tables';

let store: RefStore | null = null;

/** The server reads its own copy: in tests a client beside it forgets the common one when it restarts. */
export function keepTables(content: RefStore): void {
  store = content;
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
