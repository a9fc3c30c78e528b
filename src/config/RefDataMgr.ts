import { DuelSetRef } from '../battle/engine/defs/DuelSetRef';
import { JsonAsset, textFiles } from '../engine';
import { Singleton } from '../framework/ecs/Singleton';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { managers } from '../framework/managers';
import { addSkillEffectFiles, type Dictionary, lookUpKeyed } from '../base/keyed';
import { RefDir } from '../base/Ref';
import type { RefPath, TableData, TableDic } from '../base/tables';
import { RefData, type RefStore } from '../base/RefData';
import { loadAllTables, loadFirstTables, ROOT } from './loadTables';

/** The configuration tables: as they are stored, and as maps by a key field. */
export class RefDataMgr extends Singleton<RefDataMgr>() implements RefStore {
  static readonly RefRoot = ROOT;

  private readonly _dictionary: Dictionary = new Map();
  private _isLoadAllConfig = false;

  constructor() {
    super();
    RefData.refDataMgr = this;
  }

  /** Loads the tables of the first screens and the first battle. A full load may follow. */
  static async loadPreRef(): Promise<void> {
    const maps = await loadFirstTables();
    addMaps(RefDataMgr.inst._dictionary, maps);
  }

  /** Loads all tables, once. */
  static async loadRefConfig(): Promise<void> {
    const store = RefDataMgr.inst;
    if (store._isLoadAllConfig) return;
    const maps = await loadAllTables();
    if (store._isLoadAllConfig) return; // two have asked
    // Not before the new tables are there: until then screens go on with the old ones.
    store._dictionary.clear();
    managers.BagRef?.inst.reset();
    addMaps(store._dictionary, maps);
    store._isLoadAllConfig = true;
  }

  /** Hands the tables to the battle engine; after every load. */
  static initDuelRef(): void {
    DuelSetRef.initDuelRef((table, key) => RefDataMgr.inst.getRefDic(table, key));
  }

  isLoadAll(): boolean {
    return this._isLoadAllConfig;
  }

  /** A table as it is stored; nothing while it is not loaded. */
  getRefData<P extends RefPath>(table: P): TableData<P> | undefined;
  getRefData(table: string): any;
  getRefData(table: string): any {
    return this.read(table);
  }

  /**
   * A table's rows by their key field, the first row of each key; with a second field, maps of maps. The first call
   * for a table decides its keys. A table without rows comes as it is stored.
   */
  getRefDic<P extends RefPath>(table: P, key?: string, subKey?: string): TableDic<P> | undefined;
  getRefDic(table: string, key?: string, subKey?: string): any;
  getRefDic(table: string, key?: string, subKey?: string): any {
    return lookUpKeyed(this._dictionary, this.read, table, key, subKey);
  }

  /** For the battle simulator, before each of its runs. */
  clearSimulatorRefData(): void {
    this.resetConfigBundle();
  }

  /** Reads the skill effects afresh from the developer's own folder, where there is one. */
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
