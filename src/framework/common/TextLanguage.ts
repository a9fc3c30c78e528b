import { JsonAsset } from '../../engine';
import { formats } from '../../launcher/update/formats';
import { untilLoaded } from '../loader/untilLoaded';
import { managers } from '../managers';
import { PathAutoGen } from '../PathAutoGen';

/** Texts by their id. */
type TextTable = Readonly<Record<string, string | null>>;

const folder = PathAutoGen.assets.abdesigns.configs.text.zhCN;

/** Paths of the tables, by the field that holds each table, in loading order. */
const PATHS = {
  errors: folder.errorDesc_json,
  langs: folder.langDesc_json,
  helps: folder.helpDesc_json,
  equips: folder.equipDesc_json,
  heros: folder.heroDesc_json,
  items: folder.itemDesc_json,
  skills: folder.skillDesc_json,
  email: folder.emailDesc_json,
};
type TableName = keyof typeof PATHS;
const NAMES = Object.keys(PATHS) as TableName[];

/** The first and last id of each table. All other ids belong to `langs`. */
const RANGES: readonly (readonly [first: number, last: number, table: TableName])[] = [
  [71001, 79999, 'items'],
  [202001, 209999, 'heros'],
  [301000, 309999, 'equips'],
  [4040000, 4049999, 'errors'],
  [4440001, 4449999, 'email'],
  [89000000, 89999999, 'skills'],
  [3140000, 3149999, 'helps'],
];

/** Every text that the game shows, by its number. */
export class TextLanguage {
  static items?: TextTable;
  static heros?: TextTable;
  static equips?: TextTable;
  /** The ids of these texts are the server's result codes. */
  static errors?: TextTable;
  static email?: TextTable;
  static skills?: TextTable;
  static helps?: TextTable;
  static langs?: TextTable;

  /** Loads all tables again. A table that fails keeps its old texts; if it has none, it is requested again. */
  static async load(): Promise<void> {
    let names = NAMES;
    await untilLoaded(async () => {
      await Promise.all(names.map(loadTable));
      names = names.filter((name) => !TextLanguage[name]);
      if (names.length > 0) throw new Error(`there are no texts: ${names.join(', ')}`);
    });
  }

  static loadLanguageErrorDesc = () => loadTable('errors');
  static loadLanguageLangDesc = () => loadTable('langs');
  static loadLanguageHelpDesc = () => loadTable('helps');
  static loadLanguageEquipDesc = () => loadTable('equips');
  static loadLanguageHeroDesc = () => loadTable('heros');
  static loadLanguageItemDesc = () => loadTable('items');
  static loadLanguageSkillDesc = () => loadTable('skills');
  static loadLanguageEmailDesc = () => loadTable('email');

  /** Uses the tables that are already loaded: new players get them with the first download. */
  static setFirstLoad(): void {
    NAMES.forEach(takeTable);
  }

  /**
   * The text of this id, with `values` in its slots as in `formats`; "" when there is no
   * such text. When recharging is switched off, the word VIP is removed.
   */
  static getText(id: number | string, ...values: unknown[]): string {
    const number = Number(id);
    const range = RANGES.find(([first, last]) => first <= number && number <= last);
    const text = TextLanguage[range?.[2] ?? 'langs']?.[number] ?? '';
    return formats(managers.Switch.isReCharge ? text : text.replace('vip', '').replace('VIP', ''), ...values);
  }
}

async function loadTable(name: TableName): Promise<void> {
  await managers.LoadMgr.inst.load(PATHS[name], JsonAsset, true);
  takeTable(name);
}

function takeTable(name: TableName): void {
  const table = managers.LoadMgr.inst.get(PATHS[name], JsonAsset);
  if (table) TextLanguage[name] = table.json as TextTable;
}
