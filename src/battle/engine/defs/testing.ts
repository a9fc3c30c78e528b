import { Ref, RefDir } from '../../../base/Ref';
import type { Tables } from '../../../base/tables';
import { RefData } from '../../../base/RefData';
import { DuelSetRef } from './DuelSetRef';
import type { SkillEffectRow } from './rows';

/** Tables by their `Ref` name; rows need only the columns that a test reads. */
export type TestTables = { [Name in keyof Tables]?: Partial<Tables[Name]>[] | Partial<Tables[Name]> } & {
  HERO_SKILL?: Partial<SkillEffectRow>[];
};

/** For tests: makes these the only configuration tables, and fills the battle tables from them. */
export function useTables(tables: TestTables): void {
  const paths: Record<string, string> = { ...Ref, ...RefDir };
  const stored = new Map<string, unknown>();
  for (const [name, rows] of Object.entries(tables)) stored.set(paths[name], rows);
  const getRefData = (path: string) => stored.get(path);
  const getRefDic = (path: string, key?: string) => keyed(stored.get(path), key);
  RefData.refDataMgr = { getRefData, getRefDic };
  DuelSetRef.initDuelRef(getRefDic);
}

function keyed(rows: unknown, key = 'id'): unknown {
  if (!Array.isArray(rows)) return rows;
  const map = new Map<number, unknown>();
  for (const row of rows) {
    if (!map.has(row[key])) map.set(row[key], row);
  }
  return map;
}
