import { vi } from 'vitest';
import { texts } from '../../content/text';
import { loadContent } from '../../tools/content/loadContent';
import { TextLanguage } from '../framework/common/TextLanguage';
import { PiecemealCfgMgr } from './PiecemealCfgMgr';
import { RefDataMgr } from './RefDataMgr';

/** Gives tests of models the game's own tables and texts, until all singletons are destroyed. */
export function useContent(): void {
  const content = loadContent();
  vi.spyOn(RefDataMgr.inst, 'getRefData').mockImplementation((table: string) => content.getRefData(table));
  vi.spyOn(RefDataMgr.inst, 'getRefDic').mockImplementation((table: string, key?: string) =>
    content.getRefDic(table, key),
  );
  PiecemealCfgMgr.inst.init();
  Object.assign(TextLanguage, { langs: texts, items: texts, heros: texts, errors: texts });
}
