import { expect, test } from 'vitest';
import { lateRecord } from './lateRecord';

test('an entry that is asked for too early is named; optional ones and those that are there are not', () => {
  const record = lateRecord<{ Agent: number; Launch?: number }>('parts', ['Launch']);
  expect(record.Launch).toBeUndefined();
  expect(() => record.Agent).toThrow('parts.Agent');
  record.Agent = 3;
  expect({ ...record }).toEqual({ Agent: 3 });
});
