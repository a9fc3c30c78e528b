import { strFromU8, unzipSync } from 'fflate';
import { BytesAsset, JsonAsset } from '../engine';
import { bundles } from '../engine/bundles';
import { LoadMgr } from '../framework/loader/LoadMgr';
import { untilLoaded } from '../framework/loader/untilLoaded';
import { Switch } from '../launcher/Switch';
import { addSkillEffectFiles, addSkillEffects, type Dictionary } from '../base/keyed';
import { RefDir } from '../base/Ref';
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
  const files = await bundle?.loadFolder('', JsonAsset);
  if (!bundle || !files || files.size < bundle.paths(JsonAsset).length)
    throw new Error(`${SEPARATE} is incomplete`);
  // Only now: until all are there, the tables from before serve.
  for (const [path, { json }] of files) keep(`${SEPARATE}/${path}`, json);
  const effects = [...files].filter(([path]) => path.startsWith(`${EFFECTS}/`));
  return (dictionary) =>
    addSkillEffectFiles(
      dictionary,
      effects.map(([, { json }]) => json as RefRow[]),
    );
}

function keep(path: string, table: unknown): void {
  LoadMgr.inst.set(path, JsonAsset, new JsonAsset(table));
}
