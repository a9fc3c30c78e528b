import type { Content, Texts } from '../../content/content';
import { tableFiles } from '../../content/tables';
import { textFiles } from '../../content/text';
import { EffKind } from '../../src/battle/engine/defs/DuelEnums';
import { familyOf } from '../../src/battle/engine/defs/familyOf';
import type { BattleEntry, PlacedPiece } from '../../src/base/tables';
import { ATTRIBUTE_NAMES, Inventory, type Row, type TableName } from './Inventory';
import { keyOf, type Kind, referencesOf } from './references';

/*
 * Finds rows with the same key, and references to things that do not exist. Each message contains file, table, row and
 * column.
 */

/** All numbers in a column, at any depth. */
const numbers = (value: unknown): number[] =>
  Array.isArray(value) ? value.flatMap(numbers) : typeof value === 'number' ? [value] : [];
/** All amounts in a column. An amount is a list of numbers, which may itself be in lists. */
const amounts = (value: unknown): number[][] => {
  if (!Array.isArray(value) || value.length === 0) return [];
  return Array.isArray(value[0]) ? value.flatMap(amounts) : [value as number[]];
};

const FIRST_PIECE = 100; // smaller codes name a place of the line-up
const FIRST_HERO_PIECE = 1000;

const NO_CELL = -2;
const LOCK = -1;
const LARGEST_SIDE = 19;

/**
 * Problems of a board. It must be square, and a lock may take only one hit: with two hits left, a saved board would
 * show a hole instead.
 */
function boardFaults(columns: number[][]): string[] {
  const faults: string[] = [];
  if (columns.length > LARGEST_SIDE || columns.some((column) => column.length !== columns.length))
    faults.push(`map: not a square of at most ${LARGEST_SIDE} cells`);
  if (columns.flat().some((type) => type < NO_CELL)) faults.push('map: a lock with more than one hit');
  return faults;
}

/** Each side of a fight consists of at most three kinds, and the screen before it shows no more. */
const MOST_KINDS = 3;

const missingPieces = (inventory: Inventory, pieces: PlacedPiece[]): string[] =>
  pieces
    .flatMap(([, , piece]) => numbers(piece))
    .filter((piece) => piece >= FIRST_PIECE)
    .filter((piece) =>
      piece < FIRST_HERO_PIECE ? !inventory.has('organ', piece) : !inventory.has('hero', familyOf(piece)),
    )
    .map((piece) => `piece ${piece}`);

function missingInBattle(inventory: Inventory, { p, h2, i2, ad }: BattleEntry): string[] {
  const missing = missingPieces(inventory, i2);
  if (i2.some(([, type]) => type < LOCK)) missing.push('room for a lock with more than one hit');
  if (!inventory.has('boardMap', h2)) missing.push(`board ${h2}`);
  for (const { aq, bb, attribute } of ad) {
    for (const [unit] of aq) if (!inventory.has('hero', familyOf(unit))) missing.push(`unit ${unit}`);
    for (const id of attribute) if (!inventory.has('attribute', id)) missing.push(`attribute ${id}`);
    if (bb.length !== aq.length || attribute.length !== aq.length)
      missing.push('level and attribute for every enemy');
    if (aq.length > MOST_KINDS) missing.push(`room for ${aq.length} kinds of enemies`);
  }
  return missing.map((what) => `${what} at pass ${p}`);
}

/** References in a column to things that do not exist. */
function missing(inventory: Inventory, kind: Kind, value: unknown): string[] {
  if (value === undefined) return [];
  switch (kind) {
    case 'asset':
      return amounts(value)
        .filter((amount) => !inventory.hasAsset(amount))
        .map((amount) => `thing ${amount.join(' ')}`);
    case 'battle':
      return (value as BattleEntry[]).flatMap((entry) => missingInBattle(inventory, entry));
    case 'placedPiece':
      return missingPieces(inventory, value as PlacedPiece[]);
    default:
      return numbers(namesIn(kind, value))
        .filter((id) => id !== 0 && !inventory.has(kind, id))
        .map((id) => `${kind} ${id}`);
  }
}

/**
 * For columns whose entries are lists: the element that contains the reference. For ways and heroes it is the first
 * one, for texts the last one.
 */
function namesIn(kind: Kind, value: unknown): unknown {
  const place = { way: 0, hero: 0, text: -1 }[kind as string];
  if (place === undefined || !Array.isArray(value)) return value;
  return value.map((entry) => (Array.isArray(entry) ? entry.at(place) : entry));
}

/** Buffs to which a skill refers in its effects, but which do not exist. */
const missingBuffs = (inventory: Inventory, skill: Row): string[] =>
  [1, 2, 3, 4]
    .filter((slot) => [EffKind.buff, EffKind.pvpBuff].includes(skill[`l${slot}`] as EffKind))
    .flatMap((slot) => (skill[`m${slot}`] as number[][]).map(([buff]) => buff))
    .filter((buff) => !inventory.has('buff', buff))
    .map((buff) => `buff ${buff}`);

function checkRow(inventory: Inventory, table: TableName, row: Row): string[] {
  const found: string[] = [];
  for (const [column, kind] of referencesOf(table))
    for (const what of missing(inventory, kind, row[column])) found.push(`${column}: there is no ${what}`);
  if (table === 'map') found.push(...boardFaults(row.map as number[][]));
  if (table === 'SKILL_RAW')
    for (const what of missingBuffs(inventory, row)) found.push(`m: there is no ${what}`);
  return found;
}

function checkTable(inventory: Inventory, table: TableName, rows: Row[], seen: Set<string>): string[] {
  const key = keyOf(table);
  return rows.flatMap((row) => {
    const name = key.map((column) => row[column]).join(' ');
    const found = checkRow(inventory, table, row);
    if (key.length > 0 && seen.has(name)) found.push(`${key.join(' ')}: another row has this key`);
    seen.add(name);
    return found.map((what) => `${name} ${what}`);
  });
}

/** Tables or texts with the same name in two files, of which only one would be used. */
function sharedNames(files: Record<string, object>): string[] {
  const owners = new Map<string, string>();
  return Object.entries(files).flatMap(([file, content]) =>
    Object.keys(content).flatMap((name) => {
      const owner = owners.get(name);
      owners.set(name, file);
      return owner ? [`${file}.ts ${name}: is also in ${owner}.ts`] : [];
    }),
  );
}

/** All problems of the content, one per line. */
export function checkContent(
  tables: Record<string, Content> = tableFiles,
  texts: Record<string, Texts> = textFiles,
): string[] {
  const inventory = new Inventory(tables, Object.assign({}, ...Object.values(texts)));
  const found = [...sharedNames(tables), ...sharedNames(texts)];
  const attributes = new Set<string>();
  for (const [file, content] of Object.entries(tables))
    for (const [table, rows] of Object.entries(content)) {
      if (!Array.isArray(rows)) continue;
      const seen = ATTRIBUTE_NAMES.includes(table as TableName) ? attributes : new Set<string>();
      const inTable = checkTable(inventory, table as TableName, rows as Row[], seen);
      found.push(...inTable.map((what) => `${file}.ts ${table} ${what}`));
    }
  return found;
}
