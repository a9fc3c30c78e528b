import { expect, test } from 'vitest';
import { codeParts } from './codeParts';

const src = (name: string): string => `${process.cwd().replaceAll('\\', '/')}/src/${name}.ts`;
const LARGE = 'x'.repeat(500_000);

test('codeParts splits the game into parts that need only earlier ones', () => {
  const needs: Record<string, string[]> = {
    feature: ['ui/a', 'ui/d', 'ui/e'],
    'ui/a': ['ui/b'],
    'ui/b': ['ui/d', 'ui/c'],
    'ui/c': ['ui/a', 'ui/e'],
    'ui/d': [],
    'ui/e': ['ui/d'],
  };
  const infos = new Map(
    Object.entries(needs).map(([name, ids]) => [src(name), { code: LARGE, importedIds: ids.map(src) }]),
  );
  const context = { getModuleInfo: (id: string) => infos.get(id) ?? null };
  const partOf = codeParts().at(-1)!.name as (id: string, from: typeof context) => string | null;
  const parts = ['ui/d', 'ui/e', 'ui/a', 'ui/b', 'ui/c'].map((name) => partOf(src(name), context));
  expect(parts).toEqual(['game00', 'game01', 'game02', 'game02', 'game02']);
  expect(partOf(src('launcher/App'), context)).toBeNull();
});
