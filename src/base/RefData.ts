import { Ref } from './Ref';
import type { BoardMapRow, ConfigParms, RefPath, TableData, TableDic } from './tables';

/** A row of a configuration table: its fields by name. */
export type RefRow = Record<string, any>;

/** What the configuration store offers to code that must not know it. */
export interface RefStore {
  /** The table as it is stored, or nothing while it is not loaded. */
  getRefData(table: string): any;
  /** The table's rows by the value of their key field; the first row of a key wins. */
  getRefDic(table: string, key?: string): any;
}

/** Reads configuration tables for battle, board and server code; gives nothing until a store is registered. */
export class RefData {
  static refDataMgr: RefStore | null = null;

  static getRefData<P extends RefPath>(table: P): TableData<P> | undefined;
  static getRefData(table: string): any;
  static getRefData(table: string): any {
    return RefData.refDataMgr?.getRefData(table);
  }

  static getRefDic<P extends RefPath>(table: P, key?: string): TableDic<P> | undefined;
  static getRefDic(table: string, key?: string): any;
  static getRefDic(table: string, key?: string): any {
    return key === undefined
      ? RefData.refDataMgr?.getRefDic(table)
      : RefData.refDataMgr?.getRefDic(table, key);
  }

  /** A single number of the game, or what else stands in its place. */
  static getParm<K extends keyof ConfigParms>(id: K): ConfigParms[K] | undefined {
    return RefData.getRefDic(Ref.Config)?.get(id)?.parm as ConfigParms[K] | undefined;
  }

  /** A value of a feature's own list of parameters, by the number of its row; `key` is the column that holds it. */
  static parmOf<T>(table: string, row: number, key?: string): T | undefined {
    return RefData.getRefDic(table, key)?.get(row)?.parm;
  }

  /** A board layout by its id. The battle type makes no difference. */
  static getXiaoMapData(_battleType: number, mapId: number): BoardMapRow | undefined {
    return RefData.getRefDic(Ref.map, 'id')?.get(mapId);
  }
}
