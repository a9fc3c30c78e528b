import { expect, test } from 'vitest';
import { layouts } from './layouts';

const WAYS = [
  [0, 1],
  [1, 0],
  [1, 1],
  [1, -1],
] as const;

test('no board starts with three risen pieces in a line', () => {
  const found = Object.entries(layouts).filter(([, { lines }]) =>
    lines.some((line, y) =>
      [...line].some((_, x) =>
        WAYS.some(([dx, dy]) => [0, 1, 2].every((n) => lines[y + n * dy]?.[x + n * dx] === '+')),
      ),
    ),
  );
  expect(found.map(([name]) => name)).toEqual([]);
});
