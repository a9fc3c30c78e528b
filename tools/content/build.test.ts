import { strFromU8, unzipSync } from 'fflate';
import { expect, test } from 'vitest';
import { Refused } from '../../server/refusals';
import { Ref, RefDir } from '../../src/base/Ref';
import { contentFiles } from './build';
import { loadContent } from './loadContent';

test('the separate tables, the archive and the pre-load document hold the same content', () => {
  const files = contentFiles();
  const archive = unzipSync(files.get('bin/cfg.bin') as Uint8Array);
  const zipped = Object.assign({}, ...Object.values(archive).map((entry) => JSON.parse(strFromU8(entry))));
  const preloaded = JSON.parse(files.get('firstConfigs/mergeJson.json') as string);
  for (const table of [Ref.Hero, Ref.SKILL_RAW, Ref.LanguageText]) {
    const separate = JSON.parse(files.get(`${table}.json`) as string);
    expect(zipped[table]).toEqual(separate);
    expect(preloaded[`assets/abdesigns/${table}`]).toEqual(separate);
  }
  const [effect] = JSON.parse(files.get('configs/display/skilleffect/skilleffect_1.json') as string);
  expect(zipped[RefDir.HERO_SKILL][1]).toEqual(effect);
  expect(loadContent().getRefDic(RefDir.HERO_SKILL).get(1)).toEqual(effect);
});

test('every text stands in the table of its id range', () => {
  const files = contentFiles();
  const has = (table: string, id: number) =>
    id in JSON.parse(files.get(`configs/text/zhCN/${table}.json`) as string);
  expect([
    has('itemDesc', 71120),
    has('heroDesc', 202001),
    has('errorDesc', 4040002),
    has('skillDesc', 89000001),
    has('langDesc', 70010),
    has('langDesc', 202001),
  ]).toEqual([true, true, true, true, true, false]);
});

test('players can read why the server refuses a request', () => {
  const texts = JSON.parse(contentFiles().get('configs/text/zhCN/errorDesc.json') as string);
  expect(Object.entries(Refused).filter(([, code]) => !texts[code])).toEqual([]);
});
