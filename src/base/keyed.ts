import type { RefRow } from './RefData';
import { Ref, RefDir } from './Ref';

/*
 * Turns configuration tables into maps. Plain functions, shared by the client's store, the local server and the
 * tests. A dictionary holds the maps built so far, by table path.
 */

export type Dictionary = Map<string, any>;
/** Returns a table as it is stored, or undefined while it is not loaded. */
export type ReadTable = (table: string) => any;

/** Tables that are always keyed by this field, whatever the caller asks for. */
const FIXED_KEYS = new Map<string, string>([
  [Ref.Hero, 'familyId'],
  [Ref.SkillPart2, 'familyId'],
  [Ref.HeroLv, 'heroLevel'],
  [Ref.HeroSkill, 'heroLevel'],
  [Ref.Config, 'config_id'],
  [Ref.BeastIslandParm, 'config_id'],
  [Ref.HeroStar, 'heroStar'],
  [Ref.Shop, 'shopId'],
  [Ref.ArenaConfig, 'Id'],
  [Ref.ArenaReward, 'Id'],
  [Ref.fastShop, 'Id'],
  [Ref.Army, 'Id'],
  [Ref.ArmyConfig, 'Id'],
  [Ref.ArmyDonate, 'Id'],
  [Ref.ArmyDonateReward, 'Id'],
  [Ref.Guide, 'Id'],
  [Ref.Plot, 'Id'],
  [Ref.collegeConfig, 'Id'],
  [Ref.ArmyBattle, 'an'],
  [Ref.TowerBattle, 'an'],
  [Ref.DailyCopySetting, 'missionType'],
  [Ref.DailyCopyMission, 'missionId'],
  [Ref.BeastIslandBattle, 'an'],
  [Ref.BUFF_DATA, 'buffId'],
  [Ref.BeastIslandEmbattle, 'box_id'],
  [Ref.chickenRunConfig, 'act'],
  [Ref.ChickenGift, 'act'],
  [Ref.collegeItem, 'sub_id'],
  [Ref.HeroRecommend, 'ID'],
  [Ref.Pills, 'level'],
]);

const HEADER_ROW_KEYS = {
  [Ref.SKILL_RAW]: 'a',
  [Ref.ChapAttr]: 'id',
  [Ref.EquipAttr]: 'id',
  [Ref.OtherAttr]: 'id',
  [Ref.TowerAttr]: 'id',
  [Ref.StoneAttr]: 'id',
  [Ref.WeaponAttr]: 'id',
  [Ref.CampAttr]: 'id',
  [Ref.ArenaAttr]: 'id',
  [Ref.ArmyAttr]: 'id',
  [Ref.BeastsLoftAttr]: 'id',
  [Ref.BeastIslandAttr]: 'id',
  [Ref.collegeAttr]: 'id',
  [Ref.mergeArenaAttr]: 'id',
  [Ref.braveTowerAttr]: 'id',
  [Ref.medicinalPowderAttr]: 'id',
} as const;
export type HeaderRowPath = keyof typeof HEADER_ROW_KEYS;

/** Tables stored as a list of column names followed by lists of values, with their key column. */
export const HEADER_ROW_TABLES: ReadonlyMap<string, string> = new Map(Object.entries(HEADER_ROW_KEYS));

/** Maps each key to its first row. */
function byKey(rows: RefRow[], key: string): Map<any, RefRow> {
  const map = new Map<any, RefRow>();
  for (const row of rows) if (!map.has(row[key])) map.set(row[key], row);
  return map;
}

/** Maps each pair of keys to its last row, as a map of maps. */
function byTwoKeys(rows: RefRow[], key: string, subKey: string): Map<any, Map<any, RefRow>> {
  const map = new Map<any, Map<any, RefRow>>();
  for (const row of rows) {
    const inner = map.get(row[key]) ?? new Map<any, RefRow>();
    map.set(row[key], inner.set(row[subKey], row));
  }
  return map;
}

/**
 * Returns a table as a map by its key field. The first call for a table decides the key; later ones get the same map.
 */
export function lookUpKeyed(
  dictionary: Dictionary,
  read: ReadTable,
  table: string,
  key = 'id',
  subKey?: string,
): any {
  if (dictionary.has(table)) return dictionary.get(table);
  const raw = read(table);
  if (raw === undefined || raw === null) return undefined;
  const field = FIXED_KEYS.get(table) ?? key;
  const keyed =
    !Array.isArray(raw) || raw.length === 0
      ? raw
      : subKey
        ? byTwoKeys(raw, field, subKey)
        : byKey(raw, field);
  dictionary.set(table, keyed);
  return keyed;
}

function expand([header, ...rows]: any[][], key: string): Map<any, RefRow> {
  const rowOf = (values: any[]): RefRow => {
    const row: Record<string, unknown> = {};
    // A plain loop: with thousands of rows, `Object.fromEntries` would take several times as long.
    for (let at = 0; at < header.length; at++) row[header[at]] = values[at];
    return row;
  };
  return byKey(rows.map(rowOf), key);
}

/** Builds the maps of all loaded `HEADER_ROW_TABLES`, replacing earlier ones. */
export function addHeaderRowTables(dictionary: Dictionary, read: ReadTable): void {
  for (const [table, key] of HEADER_ROW_TABLES) {
    const raw = read(table);
    if (Array.isArray(raw?.[0])) dictionary.set(table, expand(raw, key));
  }
}

/** Stores the skill effects from one object whose keys are the ids as text. */
export function addSkillEffects(dictionary: Dictionary, effects: Record<string, RefRow>): void {
  dictionary.set(RefDir.HERO_SKILL, new Map(Object.entries(effects).map(([id, row]) => [Number(id), row])));
}

/** Stores the skill effects from separate files, each with a list of rows; the first row of an id counts. */
export function addSkillEffectFiles(dictionary: Dictionary, files: RefRow[][]): void {
  dictionary.set(RefDir.HERO_SKILL, byKey(files.flat(), 'id'));
}
