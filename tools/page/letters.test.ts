import { expect, test } from 'vitest';
import { play, texts } from '../../tests/play';
import { firstTexts } from './firstScreen';
import { firstLetters } from './letters';

test('the fonts of the first screens have all letters of the login', async () => {
  await play();
  const debugging = /gm|OFF|登入/;
  const shown = texts().filter((text) => !debugging.test(text));
  expect(shown.length).toBeGreaterThan(5);
  const letters = firstLetters(firstTexts());
  expect([...shown.join('').replaceAll('\n', '')].filter((letter) => !letters.includes(letter))).toEqual([]);
});
