import { expect, test } from 'vitest';
import { lateRecord } from './lateRecord';

test('lateRecord throws for an entry that is read too early, unless it is optional', () => {
  const record = lateRecord<{ Agent: number; Launch?: number }>('parts', ['Launch']);
  expect(record.Launch).toBeUndefined();
  expect(() => record.Agent).toThrow('parts.Agent');
  record.Agent = 3;
  expect({ ...record }).toEqual({ Agent: 3 });
});
