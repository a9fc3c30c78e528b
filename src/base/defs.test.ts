import { describe, expect, test } from 'vitest';
import { PropKeys } from './PKey';
import { PSC } from './PSC';
import { Ref, RefDir } from './Ref';
import { SysDefine } from './SysDefine';

const names = (table: object) => Object.keys(table).filter((key) => Number.isNaN(Number(key)));
/** The names whose value an earlier name has already. */
const seconds = (table: Record<string, unknown>) => {
  const known = new Set<unknown>();
  return names(table).filter((name) => known.size === known.add(table[name]).size);
};

describe('id tables', () => {
  test('every message and every system has an id of its own', () => {
    expect([seconds(PSC), seconds(SysDefine)]).toEqual([[], []]);
    expect([PSC[1007], SysDefine[SysDefine.Loading]]).toEqual(['KeepAlive', 'Loading']);
  });

  test('property keys are walked from hp to speed', () => {
    expect(Object.values(PropKeys)).toEqual(Array.from({ length: 41 }, (_, index) => index + 1));
  });

  test('only two names share a table, and the folder of skill effects is no table', () => {
    expect(seconds(Ref)).toHaveLength(1);
    expect(Object.values(Ref)).not.toContain(RefDir.HERO_SKILL);
  });
});
