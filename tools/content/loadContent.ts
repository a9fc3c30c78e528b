import { addHeaderRowTables, addSkillEffects, type Dictionary, lookUpKeyed } from '../../src/base/keyed';
import { RefDir } from '../../src/base/Ref';
import type { RefStore } from '../../src/base/RefData';
import { contentDocuments } from './documents';

let stored = '';

/**
 * Returns the game's data as the client has them after loading, made directly from the content's rows. Each call
 * returns new objects, as if they had been read from disk.
 */
export function loadContent(): RefStore {
  stored ||= JSON.stringify([...contentDocuments()]);
  const documents = new Map<string, any>(JSON.parse(stored));
  const read = (table: string) => documents.get(table);
  const dictionary: Dictionary = new Map();
  addSkillEffects(dictionary, read(RefDir.HERO_SKILL));
  addHeaderRowTables(dictionary, read);
  return {
    getRefData: read,
    getRefDic: (table, key) => lookUpKeyed(dictionary, read, table, key),
  };
}
