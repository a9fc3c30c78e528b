import { beforeEach, expect, test, vi } from 'vitest';
import { BytesAsset } from '../assets/BytesAsset';
import { JsonAsset } from '../assets/JsonAsset';
import { Prefab } from '../assets/Prefab';
import { SpriteFrame } from '../assets/SpriteFrame';
import { TextAsset } from '../assets/TextAsset';
import { Sprite } from '../drawing/Sprite';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { SceneNode } from '../scene/SceneNode';
import { Skeleton, SkeletonData } from '../skeleton';
import { type BundleData, INDEX_FILE } from './BundleData';
import { bundles } from './bundles';
import type { Files } from './Files';

declare global {
  interface Components {
    Other: Other;
  }
}

@component('Other')
class Other extends Component {
  prefab: Prefab | null = null;
}
const showing = (path: string, children = 0) => [
  [children, {}, 'Sprite', { frame: { $: ['SpriteFrame', path] } }],
];
const holding = (path: string) => [[0, {}, 'Other', { prefab: { $: ['Prefab', path] } }]];
const bundle = (data: Partial<BundleData>): BundleData => ({
  assets: {},
  pictures: {},
  pages: [],
  files: [],
  ...data,
});

const ICON = 'assets/ui/icon/item/sword/spriteFrame';
const BUILT: Record<string, unknown> = {
  [INDEX_FILE]: {
    'assets/resources': 'resources.json',
    'assets/ui/bag': 'bag.json',
    'assets/ui/icon/item': 'item.json',
    'assets/ui/lost': 'lost.json',
    'assets/configs': 'configs.json',
    'assets/subscripts1': '',
  },
  'resources.json': bundle({ assets: { JsonAsset: { start: 1 } } }),
  'bag.json': bundle({
    assets: {
      Prefab: {
        row: showing(ICON),
        row2: showing(ICON),
        gap: showing('assets/ui/icon/item/none/spriteFrame'),
        here: holding('assets/ui/bag/there'),
        there: holding('assets/ui/bag/here'),
        list: holding('assets/ui/bag/row'),
        late: [...showing(ICON, 1), ...showing('assets/ui/icon/item/axe/spriteFrame')],
      },
      SkeletonData: {
        knight: {
          skeleton: {
            bones: [{ name: 'root' }],
            slots: [{ name: 'hand', bone: 'root', attachment: 'sword' }],
            skins: [{ name: 'default', attachments: { hand: { sword: { width: 30, height: 40 } } } }],
            animations: {},
          },
          parts: { sword: { $: ['SpriteFrame', ICON] } },
        },
      },
    },
  }),
  'item.json': bundle({
    pictures: {
      sword: [0, 10, 20, 30, 40],
      shield: [0, 50, 20, 30, 40],
      torn: [1, 0, 0, 9, 9],
      axe: [2, 0, 0, 9, 9],
    },
    pages: [
      ['0.svg', 100, 200],
      ['torn.svg', 9, 9],
      ['slow.svg', 9, 9],
    ],
  }),
  'configs.json': bundle({ files: ['skill/1.json', 'skill/2.json', 'skills.json', 'cfg.bin'] }),
  'assets/configs/skill/1.json': { id: 1 },
  'assets/configs/skill/2.json': { id: 2 },
};

let asked: string[];
let slow = Promise.resolve();
let isOffline = false;
const files: Files = {
  text: async (address) => {
    asked.push(address);
    if (!(address in BUILT)) throw new Error(`${address}: 404`);
    return JSON.stringify(BUILT[address]);
  },
  bytes: async () => new Uint8Array([1, 2]),
  image: async (address) => {
    asked.push(address);
    if (address === 'torn.svg' || isOffline) throw new Error('torn');
    if (address === 'slow.svg') await slow;
    return { source: address, width: 64, height: 32 };
  },
};

beforeEach(async () => {
  asked = [];
  isOffline = false;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await bundles.start(files);
});

test('a bundle, an asset and a page of pictures are loaded once for all who ask', async () => {
  const [bag, again] = await Promise.all([bundles.load('assets/ui/bag'), bundles.load('assets/ui/bag')]);
  expect(again).toBe(bag);
  expect(bag!.find('row', Prefab)).toBeNull();
  const [row, same] = await Promise.all([
    bag!.load('row', Prefab),
    bag!.load('row', Prefab),
    bag!.load('row2', Prefab),
  ]);
  expect([same, bag!.find('row', Prefab)]).toEqual([row, row]);
  const { frame } = row!.instantiate().getComponent(Sprite)!;
  expect([frame!.texture.source, frame!.width, frame!.rect.x]).toEqual(['0.svg', 30, 10]);
  expect(asked).toEqual([INDEX_FILE, 'resources.json', 'bag.json', 'item.json', '0.svg']);
});

test('another asset server brings its own index, and bundles are loaded by their version', async () => {
  const moved: Files = {
    ...files,
    base: 'https://old/',
    async text(address) {
      if (this.base === 'https://new/' && address === INDEX_FILE)
        return JSON.stringify({ 'assets/ui/new': 'new.json' });
      if (this.base === 'https://new/') return JSON.stringify((asked.push(address), bundle({})));
      if (this.base === 'https://none/') throw new Error('404');
      return files.text(address);
    },
  };
  await bundles.start(moved);
  expect([await bundles.setServer('https://none/'), moved.base]).toEqual([false, 'https://old/']);
  expect(await bundles.load('assets/ui/bag')).not.toBeNull();
  expect(await bundles.setServer('https://new/')).toBe(true);
  bundles.setVersions({ 'assets/ui/new': 'a1' });
  expect(await bundles.load('assets/ui/new')).not.toBeNull();
  expect(asked.at(-1)).toBe('new.json?v=a1');
  bundles.setVersions({});
});

test('a load of something missing ends with null and a reason, and a later load tries again', async () => {
  const reasons: string[] = [];
  const failed = (error: Error) => reasons.push(error.message);
  expect(await bundles.load('assets/ui', { failed })).toBeNull();
  expect(await bundles.load('assets/ui/lost', { failed })).toBeNull();
  const item = (await bundles.load('assets/ui/icon/item'))!;
  expect(await item.load('none/spriteFrame', SpriteFrame, failed)).toBeNull();
  expect(await item.load('constructor', Prefab, failed)).toBeNull();
  expect(await item.load('torn/spriteFrame', SpriteFrame, failed)).toBeNull();
  expect(await item.load('torn/spriteFrame', SpriteFrame, failed)).toBeNull();
  expect(reasons).toEqual([
    'there is no bundle "assets/ui"',
    'lost.json: 404',
    'there is no SpriteFrame assets/ui/icon/item/none/spriteFrame',
    'there is no Prefab assets/ui/icon/item/constructor',
    'torn',
    'torn',
  ]);
  const bag = (await bundles.load('assets/ui/bag'))!;
  const gap = (await bag.load('gap', Prefab))!;
  expect(gap.instantiate().getComponent(Sprite)!.frame).toBeNull();
  expect(await bag.load('here', Prefab)).toBeInstanceOf(Prefab); // this one and "there" need each other
});

test('loading a prefab or figure again also loads its pictures that failed before', async () => {
  const bag = (await bundles.load('assets/ui/bag'))!;
  isOffline = true;
  const list = (await bag.load('list', Prefab))!;
  const knight = (await bag.load('knight', SkeletonData))!;
  const figure = new SceneNode().addComponent(Skeleton);
  figure.data = knight;
  const row = () => list.instantiate().getComponent(Other)!.prefab!;
  const frame = () => row().instantiate().getComponent(Sprite)!.frame;
  expect([frame(), figure.quads.count, list.whole, knight.whole]).toEqual([null, 0, false, false]);
  await bag.load('list', Prefab);
  expect(list.whole).toBe(false);

  isOffline = false;
  expect(await bag.load('list', Prefab)).toBe(list);
  expect([frame()!.width, list.whole]).toEqual([30, true]);
  await bag.load('knight', SkeletonData);
  figure.setSkin('default');
  expect(figure.quads.frames[0]).toBe(frame());
  // All of them hold the frame now, and release it later.
  const item = bundles.get('assets/ui/icon/item')!;
  const sword = frame()!;
  expect(sword.holds).toBe(2);
  bag.releaseAll();
  expect([sword.valid, sword.texture.valid, item.find('sword/spriteFrame', SpriteFrame)]).toEqual([
    false,
    false,
    null,
  ]);
});

test('a picture is kept as long as a prefab or holder uses it, and a page as long as its frames', async () => {
  const bag = (await bundles.load('assets/ui/bag'))!;
  const item = (await bundles.load('assets/ui/icon/item'))!;
  const sword = () => item.find('sword/spriteFrame', SpriteFrame);
  await Promise.all([bag.load('row', Prefab), bag.load('row2', Prefab)]);
  const shield = (await item.load('shield/spriteFrame', SpriteFrame))!;
  shield.hold();
  const { texture } = shield;

  bag.release('row', Prefab);
  item.releaseUnused();
  expect(sword()).not.toBeNull(); // the other row still shows it
  bag.releaseUnused();
  expect([sword(), texture.valid, shield.valid]).toEqual([null, true, true]);
  shield.letGo();
  item.releaseUnused();
  expect([texture.valid, shield.valid]).toEqual([false, false]);

  const anew = (await item.load('sword/spriteFrame', SpriteFrame))!;
  expect(anew.texture.valid).toBe(true);
  bundles.remove(item);
  expect([anew.valid, item.valid, bundles.get('assets/ui/icon/item')]).toEqual([false, false, null]);
  expect(await item.load('sword/spriteFrame', SpriteFrame)).not.toBe(anew); // from the bundle that was loaded again
  bundles.remove(bundles.get('assets/resources')!);
  expect(await bundles.get('assets/resources')!.load('start', JsonAsset)).toMatchObject({ json: 1 });
});

test('releasing a prefab keeps the pictures of another one that is still loading', async () => {
  const bag = (await bundles.load('assets/ui/bag'))!;
  await bag.load('row', Prefab);
  let arrive = () => {};
  slow = new Promise((done) => (arrive = done));
  const late = bag.load('late', Prefab);
  await vi.waitUntil(() => asked.includes('slow.svg'));
  bag.release('row', Prefab);
  arrive();
  const node = (await late)!.instantiate();
  expect(node.getComponent(Sprite)!.frame!.texture.valid).toBe(true);
});

test('plain files can be loaded by path, by folder or by address', async () => {
  const configs = (await bundles.load('assets/configs'))!;
  const skills = await configs.loadFolder('skill', JsonAsset);
  expect([...skills].map(([path, { json }]) => [path, json])).toEqual([
    ['skill/1', { id: 1 }],
    ['skill/2', { id: 2 }],
  ]);
  expect((await configs.load('cfg', BytesAsset))!.bytes).toHaveLength(2);
  const logo = (await bundles.loadFile('https://example.org/logo.png', SpriteFrame))!;
  expect([logo.packable, logo.width, logo.height]).toEqual([false, 64, 32]);
  expect(await bundles.loadFile('none.txt', TextAsset)).toBeNull();
});

test('a code bundle reports the progress of its files, and is found under either name', async () => {
  const steps: unknown[] = [];
  const part = (name: string) => async () => steps.push(name);
  bundles.setCode('assets/subscripts1', [part('a'), part('b')]);
  const progress = (done: number, total: number) => steps.push([done, total]);
  const code = await bundles.load('subscripts1', { progress });
  expect(steps).toEqual(['a', [1, 2], 'b', [2, 2]]);
  expect(await bundles.load('assets/subscripts1')).toBe(code);
});
