import { Container, Sprite, Text, Texture, WebGLRenderer } from 'pixi.js';
import { type Crowd, LABELS, PICTURE, placeOf, SPRITES, textOf } from './shared';

/** The same crowd in PixiJS alone. */
export async function plainFrames(): Promise<Crowd> {
  const canvas = document.createElement('canvas');
  document.body.append(canvas);
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: 720, height: 1280 });
  const stage = new Container();
  stage.position.set(360, 640);
  const texture = Texture.from(await createImageBitmap(PICTURE));
  const sprites = Array.from({ length: SPRITES }, () => new Sprite({ texture, anchor: 0.5 }));
  const style = { fontSize: 24, fill: '#fff', fontFamily: 'Noto Sans SC' };
  const labels = Array.from({ length: LABELS }, (_, i) => new Text({ text: textOf(i), style, anchor: 0.5 }));
  stage.addChild(...sprites, ...labels);
  return (time) => {
    for (let i = 0; i < sprites.length; i++) {
      const sprite = sprites[i]!;
      const { x, y } = placeOf(i, time);
      sprite.position.set(x, -y);
      sprite.angle = -time - i;
    }
    for (let i = 0; i < labels.length; i++) {
      const { x, y } = placeOf(i, -time);
      labels[i]!.position.set(x, -y);
    }
    renderer.render(stage);
  };
}
