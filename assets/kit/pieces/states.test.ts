import { expect, test } from 'vitest';
import { label, states } from '..';
import { node } from '../../prefab';

test('states() writes the table of a state view, with one column for each change', () => {
  const text = label({ text: 'x' });
  const face = node().with('Sprite');
  const { StateList, Data } = states(
    { of: text, shown: [true, false], colour: [null, '#0F526D'] },
    {
      of: face,
      image: ['ui/bag/img/off', 'resources/common/img/tab'],
      at: [
        [0, 0],
        [3, -6],
      ],
    },
  );
  expect(StateList.map(({ target, type, bP1, bP2, bP3 }) => [target.source, type, bP1, bP2, bP3])).toEqual([
    [text.source, 0, false, false, false],
    [text.source, 5, false, true, false],
    [face.source, 4, false, false, true],
    [face.source, 1, true, false, false],
  ]);
  expect(JSON.parse(Data)).toEqual({
    0: [
      { active: true },
      null,
      { sprite: { sf: { path: 'assets/abdesigns/ui/bag/img/off/spriteFrame' } } },
      { node: { position: { x: 0, y: 0, z: 0 } } },
    ],
    1: [
      { active: false },
      { label: { color: { r: 15, g: 82, b: 109, a: 255 } } },
      { sprite: { sf: { path: 'assets/resources/common/img/tab/spriteFrame' } } },
      { node: { position: { x: 3, y: -6, z: 0 } } },
    ],
  });
});
