import { Ref } from './Ref';
import type { BoardMapRow, ConfigParms, RefPath, RowOf, TableData, TableDic } from './tables';

/** A row of a configuration table: its fields by name. */
export type RefRow = Record<string, any>;

/** The methods of the configuration store for code that must not import it. */
export interface RefStore {
  /** The table as it is stored; undefined while it is not loaded. */
  getRefData(table: string): any;
  /** The table's rows by the value of their key field; the first row of a key wins. */
  getRefDic(table: string, key?: string): any;
}

/** Reads configuration tables for battle, board and server code. Returns undefined until a store is registered. */
export class RefData {
  static refDataMgr: RefStore | null = null;

  static getRefData<P extends RefPath>(table: P): TableData<P> | undefined;
  static getRefData(table: string): unknown;
  static getRefData(table: string): any {
    return RefData.refDataMgr?.getRefData(table);
  }

  static getRefDic<P extends RefPath>(table: P, key?: keyof RowOf<P> & string): TableDic<P> | undefined;
  static getRefDic(table: string, key?: string): unknown;
  static getRefDic(table: string, key?: string): any {
    return key === undefined
      ? RefData.refDataMgr?.getRefDic(table)
      : RefData.refDataMgr?.getRefDic(table, key);
  }

  /** The value of a row of the parameter table: usually a number, for some rows a list. */
  static getParm<K extends keyof ConfigParms>(id: K): ConfigParms[K] | undefined {
    return RefData.getRefDic(Ref.Config)?.get(id)?.parm as ConfigParms[K] | undefined;
  }

  /** The value of a row in a feature's own parameter table; `key` is the column with the row numbers. */
  static parmOf<T>(table: RefPath, row: number, key?: string): T | undefined {
    const rows = RefData.getRefDic(table, key) as ReadonlyMap<number, { parm: T }> | undefined;
    return rows?.get(row)?.parm;
  }

  /** A board layout by its id. The battle type makes no difference. */
  static getXiaoMapData(_battleType: number, mapId: number): BoardMapRow | undefined {
    return RefData.getRefDic(Ref.map, 'id')?.get(mapId);
  }
}
