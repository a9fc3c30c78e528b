import { describe, expect, test } from 'vitest';
import { PropKeys } from './PKey';
import { PSC } from './PSC';
import { Ref, RefDir } from './Ref';
import { SysDefine } from './SysDefine';

const names = (table: object) => Object.keys(table).filter((key) => Number.isNaN(Number(key)));
const values = (table: Record<string, unknown>) => names(table).map((name) => table[name]);

describe('id tables', () => {
  test('every message has an id of its own', () => {
    expect(names(PSC)).toHaveLength(605);
    expect(new Set(values(PSC)).size).toBe(605);
    expect(PSC[1007]).toBe('KeepAlive');
  });

  test('system ids are found by name and by value', () => {
    expect(names(SysDefine)).toHaveLength(390 + 114);
    expect(new Set(values(SysDefine)).size).toBe(504);
    expect(SysDefine[SysDefine.Loading]).toBe('Loading');
    expect(SysDefine[3]).toBe('S3');
    expect([0, 46, 116, -9926, -9927, -9928, -10001].map((id) => SysDefine[id])).toEqual(
      Array(7).fill(undefined),
    );
  });

  test('property keys are walked from hp to speed', () => {
    expect(Object.values(PropKeys)).toEqual(Array.from({ length: 41 }, (_, index) => index + 1));
  });

  test('two names share one table, and the folder of skill effects is no table', () => {
    expect(Object.keys(Ref)).toHaveLength(349);
    expect(new Set(Object.values(Ref)).size).toBe(348);
    expect(Object.values(Ref)).not.toContain(RefDir.HERO_SKILL);
  });
});
