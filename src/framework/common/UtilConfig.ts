import type { RefPath, RowOf, TableData } from '../../base/tables';
import { RefData } from '../../base/RefData';
import { UtilLog } from './UtilLog';

/** Rows of the configuration tables, for code that expects them to be there. */
export class UtilConfig {
  /** The row whose key column holds the id. A missing row is logged. */
  static getCfgItem<P extends RefPath>(id: number | string, table: P, keyName = 'id'): RowOf<P> | undefined {
    const rows: unknown = RefData.getRefDic(table, keyName);
    const row = rows instanceof Map ? rows.get(id) : undefined;
    if (!row) UtilLog.LogError(`配置异常 请检查配置  ${table} id ${id} keyName ${keyName}`);
    return row;
  }

  static getCfgById = UtilConfig.getCfgItem;

  static getCfgArr<P extends RefPath>(table: P): TableData<P> | undefined {
    return RefData.getRefData(table);
  }
}
