import { skillEffects, tableFiles } from '../../content/tables';
import { texts } from '../../content/text';
import { HEADER_ROW_TABLES } from '../../src/base/keyed';
import { PropKeys } from '../../src/base/PKey';
import { Ref, RefDir } from '../../src/base/Ref';
import type { RefRow } from '../../src/base/RefData';

/** The files that the client reads, by their path below the asset root, without an ending. */
export type Documents = Map<string, unknown>;

type TableName = keyof typeof Ref;
/**
 * In this table it matters which properties a row names: a pill must not count for properties that it does not raise.
 */
const SPARSE = Ref.medicinalPowderAttr;
const ATTRIBUTES = ['id', ...Object.keys(PropKeys)];

/** Converts rows to a list of column names and one list of values for each row. Missing properties become 0. */
function asHeaderRows(table: string, rows: RefRow[]): unknown[][] {
  const columns = table === Ref.SKILL_RAW ? Object.keys(rows[0]) : ATTRIBUTES;
  return [columns, ...rows.map((row) => columns.map((column) => row[column] ?? 0))];
}

/** The text tables with the first and the last id of each. All remaining texts are in `langDesc`. */
const TEXT_TABLES: [name: string, first: number, last: number][] = [
  ['itemDesc', 71001, 79999],
  ['heroDesc', 202001, 209999],
  ['equipDesc', 301000, 309999],
  ['errorDesc', 4040000, 4049999],
  ['emailDesc', 4440001, 4449999],
  ['skillDesc', 89000000, 89999999],
  ['helpDesc', 3140000, 3149999],
  ['langDesc', 0, Infinity],
];
export const TEXT_FOLDER = 'configs/text/zhCN/';

function addTexts(documents: Documents): void {
  const tables = new Map(TEXT_TABLES.map(([name]) => [name, {} as Record<string, string>]));
  for (const [id, text] of Object.entries(texts)) {
    const [name] = TEXT_TABLES.find(([, first, last]) => Number(id) >= first && Number(id) <= last)!;
    tables.get(name)![id] = text;
  }
  for (const [name, table] of tables) documents.set(TEXT_FOLDER + name, table);
}

/** All tables and texts in the format in which they are stored. */
export function contentDocuments(): Documents {
  const documents: Documents = new Map();
  for (const content of Object.values(tableFiles))
    for (const [name, rows] of Object.entries(content)) {
      const table = Ref[name as TableName];
      const hasHeader = HEADER_ROW_TABLES.has(table) && table !== SPARSE;
      documents.set(table, hasHeader ? asHeaderRows(table, rows as RefRow[]) : rows);
    }
  documents.set(RefDir.HERO_SKILL, Object.fromEntries(skillEffects.map((effect) => [effect.id, effect])));
  addTexts(documents);
  return documents;
}
