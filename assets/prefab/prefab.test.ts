import { expect, test } from 'vitest';
import { type AudioClip, Component, type EventHandler, type Label, type SceneNode } from '../../src/engine';
import { call, color, frame, node, prefab, sound } from '.';
import { writePrefab } from './writePrefab';

declare global {
  interface Components {
    TestPanel: TestPanel;
  }
}

/** Only declared as a type: prefab sources never see component classes. */
declare class TestPanel extends Component {
  title: Label;
  list: SceneNode;
  tip: Label | null;
  sound: AudioClip | null;
  rows: { label: Label; cost: number }[];
  clicks: EventHandler[];
  readonly size: number;
  protected secret: number;
  open(): void;
}

const label = (text: string) => node().with('Label', { text });

test('writePrefab lists nodes depth first, and last those that only a component refers to', () => {
  const [title, first, second] = [label('title'), label('1'), label('2')];
  const icon = node({ name: 'icon', at: [5, 6] }).with('Sprite', {
    frame: frame('ui/x'),
    color: color('#01020304'),
  });
  const panel = node({ size: [640, 900] }, [icon]).with('TestPanel', {
    title,
    list: node({}, [title.node]),
    rows: [
      { label: first, cost: 3 },
      { label: second, cost: 5 },
    ],
  });
  panel.set({ clicks: [call(panel, 'open', 'x')] });

  expect(writePrefab(panel, 'panel')).toEqual([
    [
      4,
      { name: 'panel', size: [640, 900] },
      'TestPanel',
      {
        title: { $: [3, 0] },
        list: { $: [2] },
        rows: [
          { label: { $: [4, 0] }, cost: 3 },
          { label: { $: [5, 0] }, cost: 5 },
        ],
        clicks: [{ $: ['EventHandler', { $: [0] }, 'TestPanel', 'open', 'x'] }],
      },
    ],
    [
      0,
      { name: 'icon', at: [5, 6] },
      'Sprite',
      {
        frame: { $: ['SpriteFrame', 'assets/abdesigns/ui/x/spriteFrame'] },
        color: { $: ['Color', 1, 2, 3, 4] },
      },
    ],
    [1, { name: 'list' }],
    [0, { name: 'title' }, 'Label', { text: 'title' }],
    [0, {}, 'Label', { text: '1' }],
    [0, {}, 'Label', { text: '2' }],
  ]);
});

test.each([
  [
    'a node in two places',
    () => {
      const twice = node({ name: 'twice' });
      return node({}, [node({}, [twice]), twice]);
    },
    /"twice".* is used twice/,
  ],
  [
    'a node of another tree',
    () => {
      const inside = label('x');
      node({}, [inside]); // a parent that nobody uses
      return node().with('TestPanel', { title: inside, list: node() });
    },
    /TestPanel\.title of node .*: node \(Label\) is not part of this prefab/,
  ],
  ['a number that is none', () => node({ at: [0, NaN] }), /at of node .* is NaN/],
])('%s stops the build', (_, make, message) => {
  expect(() => writePrefab(make(), 'name')).toThrow(message);
});

/** Never called: the compiler checks that each marked line is an error. */
export function mistakes(): void {
  const [title, list] = [label(''), node()];
  // @ts-expect-error a reference is missing
  node().with('TestPanel', { title });
  // @ts-expect-error no fields at all
  node().with('TestPanel');
  // @ts-expect-error a sprite for a label
  node().with('TestPanel', { title: node().with('Sprite'), list });
  // @ts-expect-error a prefab for a sound
  node().with('TestPanel', { title, list, sound: prefab('ui/x') });
  // @ts-expect-error a wrong record in a list
  node().with('TestPanel', { title, list, rows: [{ label: title }] });
  // @ts-expect-error read only
  node().with('TestPanel', { title, list, size: 3 });
  // @ts-expect-error not public
  node().with('TestPanel', { title, list, secret: 3 });
  const panel = node().with('TestPanel', { title, list, sound: sound('audio/x'), enabled: false });
  // @ts-expect-error no such method
  call(panel, 'close');
}
