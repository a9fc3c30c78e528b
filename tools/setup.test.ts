import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { isInRange } from './setup.mjs';

test('only versions of Node that can build the project are let in', () => {
  const range = JSON.parse(readFileSync('package.json', 'utf8')).engines.node;
  const versions = ['18.20.8', '20.18.3', '20.19.0', '21.7.3', '22.11.0', '22.12.0', '24.1.0'];
  expect(versions.filter((version) => isInRange(range, version))).toEqual(['20.19.0', '22.12.0', '24.1.0']);
});
