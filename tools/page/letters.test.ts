import { expect, test } from 'vitest';
import { Label, scenes } from '../../src/engine';
import { play, texts } from '../../tests/play';
import { firstFamilies, firstTexts } from './firstScreen';
import { firstLetters } from './letters';

test('the first screens have all fonts and letters of the login', async () => {
  await play();
  const debugging = /gm|OFF|登入/;
  const shown = texts().filter((text) => !debugging.test(text));
  expect(shown.length).toBeGreaterThan(5);
  const letters = firstLetters(firstTexts());
  expect([...shown.join('').replaceAll('\n', '')].filter((letter) => !letters.includes(letter))).toEqual([]);
  const fonts = scenes.running!.findComponents(Label).flatMap(({ font }) => font?.family.split(', ') ?? []);
  expect(fonts.filter((name) => !firstFamilies.some((first) => first === name))).toEqual([]);
});
