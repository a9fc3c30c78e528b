import { DuelSetRef } from '../battle/engine/defs/DuelSetRef';
import { JsonAsset, textFiles } from '../engine';
import { Singleton } from '../framework/ecs/Singleton';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { managers } from '../framework/managers';
import { addSkillEffectFiles, type Dictionary, lookUpKeyed } from '../base/keyed';
import { RefDir } from '../base/Ref';
import type { RefPath, RowOf, TableData, TableDic } from '../base/tables';
import { RefData, type RefStore } from '../base/RefData';
import { loadAllTables, loadFirstTables, ROOT } from './loadTables';

/** The configuration tables, as they are stored and as maps by a key field. */
export class RefDataMgr extends Singleton<RefDataMgr>() implements RefStore {
  static readonly RefRoot = ROOT;

  private readonly _dictionary: Dictionary = new Map();
  private _isLoadAllConfig = false;

  constructor() {
    super();
    RefData.refDataMgr = this;
  }

  /** Loads the tables needed for the first screens and the first battle. `loadRefConfig` can follow later. */
  static async loadPreRef(): Promise<void> {
    const maps = await loadFirstTables();
    addMaps(RefDataMgr.inst._dictionary, maps);
  }

  /** Loads all tables; does nothing when they are already loaded. */
  static async loadRefConfig(): Promise<void> {
    const store = RefDataMgr.inst;
    if (store._isLoadAllConfig) return;
    const maps = await loadAllTables();
    if (store._isLoadAllConfig) return; // another call was faster
    // The old tables are only removed now, because screens use them until the new ones are loaded.
    store._dictionary.clear();
    managers.BagRef?.inst.reset();
    addMaps(store._dictionary, maps);
    store._isLoadAllConfig = true;
  }

  /** Passes the tables to the battle engine. Call it after every load. */
  static initDuelRef(): void {
    DuelSetRef.initDuelRef((table, key) => RefDataMgr.inst.getRefDic(table, key));
  }

  isLoadAll(): boolean {
    return this._isLoadAllConfig;
  }

  /** A table as it is stored; undefined while it is not loaded. */
  getRefData<P extends RefPath>(table: P): TableData<P> | undefined;
  getRefData(table: string): unknown;
  getRefData(table: string): any {
    return this.read(table);
  }

  /**
   * A table's rows as a map by their key field, with the first row of each key; with a second field, a map of maps.
   * The first call for a table decides its keys. An empty table, or a single record, is returned as it is stored.
   */
  getRefDic<P extends RefPath>(
    table: P,
    key?: keyof RowOf<P> & string,
    subKey?: keyof RowOf<P> & string,
  ): TableDic<P> | undefined;
  getRefDic(table: string, key?: string, subKey?: string): unknown;
  getRefDic(table: string, key?: string, subKey?: string): any {
    return lookUpKeyed(this._dictionary, this.read, table, key, subKey);
  }

  /** Called by the battle simulator before each run. */
  clearSimulatorRefData(): void {
    this.resetConfigBundle();
  }

  /** Reads the skill effects again from the developer's own folder, if there is one. */
  resetConfigBundle(): void {
    const folder = `${managers.configRootPath}/abdesigns/${RefDir.HERO_SKILL}`;
    const names = textFiles.list(folder).filter((name) => name.includes('.json') && !name.includes('.meta'));
    const files = names.map((name) => JSON.parse(textFiles.read(folder + name) || '[]'));
    if (files.length > 0) addSkillEffectFiles(this._dictionary, files);
  }

  override destorySelf(): void {
    super.destorySelf();
    if (RefData.refDataMgr === this) RefData.refDataMgr = null;
  }

  private readonly read = (table: string): any => LoadMgr.inst.get(ROOT + table, JsonAsset)?.json;
}

function addMaps(dictionary: Dictionary, maps: Dictionary): void {
  for (const [table, map] of maps) dictionary.set(table, map);
}
