import { describe, expect, test } from 'vitest';
import { PropKeys } from './PKey';
import { PSC } from './PSC';
import { Ref, RefDir } from './Ref';
import { SysDefine } from './SysDefine';

const names = (table: object) => Object.keys(table).filter((key) => Number.isNaN(Number(key)));
/** The names whose value already belongs to an earlier name. */
const seconds = (table: Record<string, unknown>) => {
  const known = new Set<unknown>();
  return names(table).filter((name) => known.size === known.add(table[name]).size);
};

describe('id tables', () => {
  test('give every message and every system an id of its own', () => {
    expect([seconds(PSC), seconds(SysDefine)]).toEqual([[], []]);
    expect([PSC[1007], SysDefine[SysDefine.Loading]]).toEqual(['KeepAlive', 'Loading']);
  });

  test('list the property keys from hp to speed without gaps', () => {
    expect(Object.values(PropKeys)).toEqual(Array.from({ length: 41 }, (_, index) => index + 1));
  });

  test('have only one table with two names, and not the folder of skill effects', () => {
    expect(seconds(Ref)).toHaveLength(1);
    expect(Object.values(Ref)).not.toContain(RefDir.HERO_SKILL);
  });
});
