import { expect, test } from 'vitest';
import { followDots, lockedDots, staleDots } from './dots';
import { arrive, comeBack, command, game } from './ann';

const THINGS = ['give 22 9000000', 'give 21 90000', 'give 27 1 20', 'give 27 2 20', 'give 1 18 900'];

test.each([
  ['one who has just begun', ['pass 102']],
  ['a beginner', ['level 8', 'pass 109']],
  ['one in the middle', ['level 40', 'pass 505', 'vip 500', ...THINGS]],
  [
    'one who has come far and owns a lot',
    [
      'level 60',
      'pass 1208',
      'vip 9000',
      ...THINGS,
      'give 24 9000000',
      'give 25 900000',
      'give 10 23 4',
      ...['2 4 1 60', '6 4 9', '4 104 9', '4 204 9', '52 1 40', '52 6 40', '27 4 20'].map(
        (what) => `give ${what}`,
      ),
      'hero 4 100 60',
      'hero 12 40 20',
      ...Array<string>(9).fill('hero 4 50 40'),
      'pet 41 5 2',
    ],
  ],
])('red dots lead %s to everything that waits, and go out when it is done', async (_, commands) => {
  await arrive({}, async () => {
    for (const text of commands) await command(text);
  });
  await game.pass(4000);
  expect(lockedDots()).toEqual([]);
  expect(await followDots(game)).toEqual([]);
  expect(await staleDots(() => comeBack().then(() => game.pass(4000)))).toEqual([]);
});
