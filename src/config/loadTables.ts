import { strFromU8, unzipSync } from 'fflate';
import { BytesAsset, JsonAsset } from '../engine';
import { bundles } from '../engine/bundles';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { untilLoaded } from '../framework/loader/untilLoaded';
import { Switch } from '../launcher/Switch';
import { addSkillEffectFiles, addSkillEffects, type Dictionary } from '../base/keyed';
import { Ref, RefDir } from '../base/Ref';
import type { RefRow } from '../base/RefData';

/** All paths of tables start here. */
export const ROOT = 'assets/abdesigns/';
/** What a new player needs until the first battle is over: tables by their full path. */
const FIRST_TABLES = `${ROOT}firstConfigs/mergeJson`;
/** All tables by their path below the root, zipped. */
const ZIP = `${ROOT}bin/cfg`;
/** All tables, a file each. */
const SEPARATE = `${ROOT}configs`;
const EFFECTS = RefDir.HERO_SKILL.slice('configs/'.length, -1);

type Tables = Record<string, unknown>;
type SkillEffects = Record<string, RefRow>;

/** The skill effects lie in a folder of their own: this puts them into the dictionary. */
export type AddEffects = (dictionary: Dictionary) => void;

export const loadFirstTables = (): Promise<AddEffects> => untilLoaded(readFirstTables);
export const loadAllTables = (): Promise<AddEffects> =>
  untilLoaded(Switch.isUseCFGBin ? readZip : readSeparateFiles);

async function readFirstTables(): Promise<AddEffects> {
  const document = await LoadMgr.inst.load(FIRST_TABLES, JsonAsset);
  if (!document) throw new Error(`${FIRST_TABLES} is missing`);
  const tables = Object.entries(document.json as Tables);
  const isEffects = ([path]: [string, unknown]) => path.includes(RefDir.HERO_SKILL);
  for (const [path, table] of tables.filter((entry) => !isEffects(entry))) keep(path, table);
  const effects = tables.find(isEffects)?.[1] as SkillEffects;
  return (dictionary) => addSkillEffects(dictionary, effects);
}

async function readZip(): Promise<AddEffects> {
  const zip = await LoadMgr.inst.load(ZIP, BytesAsset);
  if (!zip) throw new Error(`${ZIP} is missing`);
  try {
    const entries = Object.values(unzipSync(zip.bytes)).map(
      (entry) => JSON.parse(strFromU8(entry)) as Tables,
    );
    const tables: Tables = Object.assign({}, ...entries);
    for (const [path, table] of Object.entries(tables)) keep(ROOT + path, table);
    return (dictionary) => addSkillEffects(dictionary, tables[RefDir.HERO_SKILL] as SkillEffects);
  } finally {
    // Nobody needs it any more, and a damaged one must not be found again.
    LoadMgr.inst.unLoad(ZIP, BytesAsset);
  }
}

async function readSeparateFiles(): Promise<AddEffects> {
  const bundle = await bundles.load(SEPARATE);
  if (!bundle) throw new Error(`${SEPARATE} is missing`);
  const files = new Set(bundle.paths(JsonAsset).map((path) => `${SEPARATE}/${path}`));
  const tables = Object.values(Ref).map((table) => ROOT + table);
  const requests = tables.filter((path) => files.has(path)).map((path) => ({ path, type: JsonAsset }));
  const [isComplete, effects] = await Promise.all([
    LoadMgr.inst.loadAry(requests, null, true),
    bundle.loadFolder(EFFECTS, JsonAsset),
  ]);
  if (!isComplete || effects.size < bundle.paths(JsonAsset, EFFECTS).length)
    throw new Error(`${SEPARATE} is incomplete`);
  const rows = [...effects.values()].map(({ json }) => json as RefRow[]);
  return (dictionary) => addSkillEffectFiles(dictionary, rows);
}

function keep(path: string, table: unknown): void {
  LoadMgr.inst.set(path, JsonAsset, new JsonAsset(table));
}
