/*
 * Checks how sprites and labels turn a changed field into change bits and a new node size, and how
 * colours are parsed. Bits pile up on the node until `forgetChanges` clears them, so the tests
 * clear them between steps. Label sizes arrive only when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Material } from '../assets/Material';
import { ShaderEffect } from '../assets/ShaderEffect';
import { SpriteFrame } from '../assets/SpriteFrame';
import { Texture } from '../assets/Texture';
import { Color } from '../math/Color';
import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import { forgetChanges, LOOK, PICTURE, SIZE } from '../scene/changes';
import type { Scene } from '../scene/Scene';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { Label, Overflow } from './Label';
import { SizeMode, Sprite } from './Sprite';

let scene: Scene;
beforeEach(async () => {
  scene = await freshScene();
});
// `measure` is static, so the fake would otherwise stay in use for later tests.
afterEach(() => {
  Label.measure = null;
});

test('a sprite marks what has changed, and takes the size of its frame by its size mode', () => {
  const frame = new SpriteFrame(new Texture(null, 200, 100), {
    rect: new Rect(50, 20, 40, 30),
    fullSize: new Vec2(60, 50),
  });
  // On the 200 x 100 texture, x runs from 50 / 200 to 90 / 200 and y from 20 / 100 to 50 / 100;
  // the edge with the larger y comes first.
  expect(frame.uv).toEqual([0.25, 0.5, 0.45, 0.5, 0.25, 0.2, 0.45, 0.2]);
  const sprite = box(scene, 'sprite').addComponent(Sprite);
  const changed = (): number => {
    // Read before `forgetChanges`, which would clear it.
    const { changed: what } = sprite.node;
    forgetChanges();
    return what;
  };
  expect(changed() & PICTURE).toBe(PICTURE);
  sprite.frame = frame;
  expect([changed(), sprite.node.width]).toEqual([LOOK, 100]);
  sprite.sizeMode = SizeMode.TRIMMED;
  expect([changed(), sprite.node.width, sprite.node.height]).toEqual([LOOK | SIZE, 40, 30]);
  sprite.trim = false;
  expect([sprite.node.width, sprite.node.height]).toEqual([60, 50]);

  const material = new Material(new ShaderEffect(''));
  sprite.material = material;
  changed();
  // The change reaches the sprite through the material's `users`; a material that was replaced
  // must no longer do so.
  material.set('feather', 1);
  expect(changed()).toBe(LOOK);
  sprite.material = null;
  changed();
  material.set('feather', 2);
  expect(changed()).toBe(0);
  sprite.material = material;
  sprite.destroy();
  expect([sprite.node.picture, changed(), material.users.size]).toEqual([null, PICTURE, 0]);
});

test('the node of a label takes the size of its text one 0 ms timer after a change', () => {
  // Letters of 10 by 20 units that wrap at the width of the node.
  Label.measure = ({ text, overflow, node }) => {
    const inLine = overflow === Overflow.WRAP ? Math.floor(node.width / 10) : text.length;
    return new Vec2(Math.min(text.length, inLine) * 10, Math.ceil(text.length / inLine) * 20);
  };
  const label = box(scene, 'label').addComponent(Label);
  const sizes: string[] = [];
  label.node.on('size-changed', () => sizes.push(`${label.node.width}x${label.node.height}`));
  label.text = 'abcdef';
  clock.advance(1);
  label.overflow = Overflow.WRAP;
  // Setting the width reports 30x20 at once. The timer then breaks six letters into two lines of
  // three, giving 30x40. `CLAMP` leaves that size alone.
  label.node.width = 30;
  clock.advance(1);
  label.overflow = Overflow.CLAMP;
  label.text = 'a';
  clock.advance(1);
  expect(sizes).toEqual(['60x20', '30x20', '30x40']);

  // Data may lack a text; the next text must still be shown.
  label.text = undefined!;
  forgetChanges();
  label.text = 'b';
  // Only the look is marked, because a new size would wait for the timer.
  expect(label.node.changed).toBe(LOOK);
});

test('Color.parse reads colours with and without "#" and with alpha, and takes errors as white', () => {
  expect(Color.parse('#069529')).toEqual(new Color(6, 149, 41));
  // The last pair is the alpha: e9 is 14 * 16 + 9 = 233.
  expect(Color.parse('ff0000e9')).toEqual(new Color(255, 0, 0, 233));
  expect(Color.parse('rot')).toBe(Color.WHITE);
  expect(new Color(1, 2, 3).rgb).toBe(0x010203);
});
