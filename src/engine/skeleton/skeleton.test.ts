import { beforeEach, expect, test } from 'vitest';
import { SpriteFrame } from '../assets/SpriteFrame';
import { Texture } from '../assets/Texture';
import { makers } from '../bundles/makers';
import { Color } from '../math/Color';
import type { Scene } from '../scene/Scene';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { CacheMode, Skeleton, SkeletonData, type SkeletonJson, type TrackEntry } from '.';

const picture = (): SpriteFrame => new SpriteFrame(new Texture(null, 64, 64));
const parts = { trunk: picture(), glad: picture(), sad: picture(), axe: picture(), goldAxe: picture() };
const size = { width: 10, height: 20 };

const json: SkeletonJson = {
  bones: [
    { name: 'root', scaleY: 2 },
    { name: 'arm', parent: 'root', x: 30, y: 5, rotation: 90 },
    { name: 'centerPoint', parent: 'root', y: 75 },
  ],
  slots: [
    { name: 'body', bone: 'root', attachment: 'trunk' },
    { name: 'face', bone: 'root', attachment: 'glad' },
    { name: 'weapon1', bone: 'arm', attachment: 'axe', color: 'ffffff80' },
  ],
  skins: [
    {
      name: 'skin01',
      attachments: { weapon1: { axe: { path: 'goldAxe', ...size } } },
    },
    {
      name: 'default',
      attachments: {
        body: { trunk: size },
        face: { glad: size, sad: size },
        weapon1: { axe: { ...size, y: 10 } },
      },
    },
  ],
  animations: {
    stand: { bones: { arm: { rotate: [{ angle: 0 }, { time: 1, angle: 10 }] } } },
    hit: {
      bones: {
        arm: {
          rotate: [{ time: 0.2, angle: -45 }, { time: 0.4, angle: -315, curve: 'stepped' }, { time: 0.5 }],
          translate: [
            { curve: 0.5, c2: 0, c3: 0.5, c4: 1 },
            { time: 0.4, x: 8, y: 4 },
          ],
        },
      },
      slots: {
        face: {
          attachment: [
            { time: 0.1, name: 'sad' },
            { time: 0.3, name: null },
          ],
        },
      },
      events: [{ time: 0.25, name: 'blow' }],
    },
    fade: {
      slots: { weapon1: { color: [{ color: 'ffffffff' }, { time: 0.3, color: 'ff800000' }] } },
    },
    empty: {},
  },
};
const data = new SkeletonData(json, parts);

let scene: Scene;
let start = 0;
const log: string[] = [];

beforeEach(async () => {
  scene = await freshScene();
  start = clock.now;
  log.length = 0;
});

function figure(): Skeleton {
  const made = box(scene, 'figure').addComponent(Skeleton);
  made.data = data;
  for (const type of ['start', 'event', 'complete', 'end'] as const) {
    made.events.on(type, (...[entry]: [TrackEntry, string?]) => {
      log.push(`${type} ${entry.name} ${Math.round(clock.now - start)}`);
    });
  }
  return made;
}

const place = ({ quads }: Skeleton, i: number): number[] =>
  Array.from(quads.places.subarray(6 * i, 6 * i + 6), (n) => Math.round(n * 100) / 100 + 0);
const shown = ({ quads }: Skeleton): SpriteFrame[] => quads.frames.slice(0, quads.count);

test('the pictures of a skeleton lie at their bones, in the order of the slots', () => {
  const one = figure();
  expect(shown(one)).toEqual([parts.trunk, parts.glad, parts.axe]);
  expect(place(one, 0)).toEqual([10, 0, 0, 40, -5, -20]);
  // Rotated to the left and stretched by its parent: its lower edge stands upright on the bone at (30, 10).
  expect(place(one, 2)).toEqual([0, 20, -20, 0, 30, 0]);
  one.color = new Color(255, 0, 255, 128);
  expect(Array.from(one.quads.colors)).toEqual([0x80ff00ff, 0x80ff00ff, 0x40ff00ff]);
  expect(one.bone('centerPoint')).toMatchObject({ x: 0, y: 75, parent: { scaleY: 2 } });
  expect([one.bone('topPonit'), one.slot('weapon2')]).toEqual([null, null]);
});

test('an animation moves bones by its keys and curves, the short way round, and changes pictures', () => {
  const one = figure();
  // The angle and the place of the arm, calculated from the axe in its hand.
  const arm = (): number[] => {
    const [a, b, , , x, y] = place(one, one.quads.count - 1) as [
      number,
      number,
      number,
      number,
      number,
      number,
    ];
    const angle = Math.round((Math.atan2(b / 2, a) * 180) / Math.PI);
    return [angle, Math.round(x + a / 2), Math.round((y + b / 2) / 2)];
  };
  one.setAnimation(0, 'hit', false);
  expect(arm()).toEqual([90, 30, 5]);
  clock.advance(100);
  expect([...arm(), shown(one)[1]]).toEqual([90, 31, 5, parts.sad]);
  clock.advance(100);
  expect(arm()).toEqual([45, 34, 7]);
  clock.advance(100);
  expect([...arm(), shown(one).length]).toEqual([90, 37, 9, 2]);
  clock.advance(150);
  expect(arm()).toEqual([135, 38, 9]);
  clock.advance(500);
  expect(arm()).toEqual([90, 38, 9]);
  one.setAnimation(0, 'stand', true);
  expect([...arm(), shown(one)[1]]).toEqual([90, 30, 5, parts.glad]);
});

test('listeners hear every start, event, round and end of an animation, even of a hidden figure', () => {
  const one = figure();
  const entry = one.setAnimation(0, 'hit', false)!;
  expect([entry.name, log.splice(0)]).toEqual(['hit', ['start hit 0']]);
  one.addAnimation(0, 'stand', true);
  one.node.active = false;
  clock.advance(1600);
  expect(log.splice(0)).toEqual([
    'event hit 250',
    'complete hit 500',
    'end hit 500',
    'start stand 500',
    'complete stand 1500',
  ]);
  expect(one.animationOn()).toBe('stand');

  one.timeScale = 2;
  clock.advance(100);
  one.paused = true;
  clock.advance(5000);
  one.paused = false;
  one.addAnimation(0, 'empty', false);
  one.addAnimation(0, 'hit', false, 0.2);
  clock.advance(500);
  expect(log.splice(0)).toEqual([
    'complete stand 7050',
    'end stand 7050',
    'start empty 7050',
    'complete empty 7067',
    'end empty 7150',
    'start hit 7150',
  ]);
  one.clearTracks();
  clock.advance(1000);
  expect([log, one.animationOn()]).toEqual([['end hit 7200'], null]);
});

test('a hidden figure that only stands rests, unless another animation or a listener waits', () => {
  const rests = (prepare: (one: Skeleton) => void): boolean => {
    const one = box(scene, 'figure').addComponent(Skeleton);
    one.data = data;
    one.setAnimation(0, 'stand', true);
    prepare(one);
    const before = place(one, 2);
    one.node.active = false;
    clock.advance(500);
    one.node.active = true;
    return String(place(one, 2)) === String(before);
  };
  expect(rests(() => {})).toBe(true);
  expect(rests((one) => one.addAnimation(0, 'hit', false))).toBe(false);
  expect(rests((one) => one.events.on('complete', () => {}))).toBe(false);
});

test('listeners can start or queue animations, and unknown animations change nothing', () => {
  const one = figure();
  one.events.on('complete', ({ name }) => void (name === 'hit' && one.setAnimation(0, 'stand', true)));
  one.setAnimation(0, 'hit', false);
  one.addAnimation(0, 'empty', false);
  expect([one.setAnimation(0, 'dance', true), one.addAnimation(0, 'dance', true)]).toEqual([null, null]);
  clock.advance(1000);
  expect([one.animationOn(), log.at(-1)]).toEqual(['stand', 'start stand 500']);

  const cycle = figure();
  let count = 0;
  const queue = (): unknown => ['hit', 'hit'].map((name) => cycle.addAnimation(0, name, false));
  cycle.events.on('start', () => void (++count % 2 === 0 && queue()));
  queue();
  clock.advance(2600);
  expect(count).toBe(6);
});

test('an animation ends when its skeleton gets other data or its node is destroyed', () => {
  const one = figure();
  one.setAnimation(0, 'stand', true);
  one.data = new SkeletonData(json, parts);
  expect([one.animationOn(), log.splice(0)]).toEqual([null, ['start stand 0', 'end stand 0']]);
  one.setAnimation(0, 'hit', false);
  one.paused = true;
  one.node.destroy();
  clock.advance(1000);
  expect(log).toEqual(['start hit 0', 'end hit 17']);
  expect(one.setAnimation(0, 'hit', false)).toBeNull();
});

test('an attachment taken off a slot stays off in every skin until it is put back', () => {
  const one = figure();
  expect([one.setSkin('skin02'), one.skin]).toEqual([false, 'default']);
  const slot = one.slot('weapon1')!;
  const axe = slot.attachment;
  slot.attachment = null;
  expect([one.setSkin('skin01'), shown(one)]).toEqual([true, [parts.trunk, parts.glad]]);
  one.setAnimation(0, 'hit', true);
  expect(slot.attachment).toBeNull();
  slot.attachment = axe;
  expect(shown(one)).toEqual([parts.trunk, parts.glad, parts.goldAxe]);
});

test('cached poses look the same as others, and can be shared and cleared', () => {
  const [plain, cached, other] = [figure(), figure(), figure()];
  cached.cacheMode = other.cacheMode = CacheMode.SHARED;
  expect([cached.cache === other.cache, plain.cache]).toEqual([true, null]);
  for (const one of [plain, cached, other]) one.setAnimation(0, 'hit', true);
  for (let i = 0; i < 40; i++) {
    clock.advance(1000 / 60);
    if (i === 20) cached.cache!.clear();
    expect(place(cached, 1)).toEqual(place(plain, 1));
    expect(place(other, 1)).toEqual(place(plain, 1));
  }
});

test('a figure that is updated in each frame looks the same as one drawn anew', () => {
  const [one, anew] = [figure(), figure()];
  const steps: Record<number, (one: Skeleton) => unknown> = {
    0: (it) => it.setAnimation(0, 'hit', true),
    20: (it) => (it.slot('weapon1')!.attachment = null),
    33: (it) => (it.color = new Color(255, 0, 255, 128)),
    45: (it) => it.setSkin('skin01'),
    70: (it) => (it.slot('weapon1')!.attachment = data.skins.get('default')!.find('weapon1', 'axe')),
    80: (it) => it.addAnimation(0, 'fade', true),
    120: (it) => it.setAnimation(1, 'hit', true),
    150: (it) => it.clearTracks(),
  };
  const look = (it: Skeleton): unknown[] => {
    const { count, colors } = it.quads;
    return [shown(it), Array.from({ length: count }, (_, i) => place(it, i)), [...colors.subarray(0, count)]];
  };
  for (let i = 0; i < 160; i++) {
    for (const it of [one, anew]) steps[i]?.(it);
    clock.advance(1000 / 60);
    anew.changed();
    expect(look(one), `frame ${i}`).toEqual(look(anew));
  }
});

test('a timeScale of NaN counts as 1', () => {
  const one = figure();
  one.setAnimation(0, 'stand', true);
  one.timeScale = NaN;
  clock.advance(1050);
  expect(log).toEqual(['start stand 0', 'complete stand 1000']);
});

test('a skeleton works without data, and a copy of its node has animations of its own', () => {
  const one = box(scene, 'late').addComponent(Skeleton);
  expect([one.setAnimation(0, 'stand', true), one.slot('face'), one.quads.count]).toEqual([null, null, 0]);
  one.data = data;
  one.setAnimation(0, 'stand', true);
  const copy = one.node.copy().getComponent(Skeleton)!;
  expect([copy.quads.count, copy.animationOn()]).toEqual([3, null]);
  one.data = null;
  clock.advance(50);
  expect([one.quads.count, one.animationOn()]).toEqual([0, null]);
});

test('SkeletonData throws when a slot names an unknown bone', () => {
  const slots = [{ name: 'hand', bone: 'arn' }];
  expect(() => new SkeletonData({ ...json, slots }, parts)).toThrow('there is no bone "arn"');
});

test('built skeleton data finds its pictures', () => {
  const built = { skeleton: json, parts: { trunk: { $: ['SpriteFrame', 'hero/trunk'] } } };
  const find = (_: string, path: string): SpriteFrame | null => (path === 'hero/trunk' ? parts.trunk : null);
  const one = figure();
  one.data = makers.get('SkeletonData')!(built as never, find) as SkeletonData;
  expect(shown(one)).toEqual([parts.trunk]);
});
