// Measures frames in the browser: our layer with its screen, and PixiJS alone doing the same.
import {
  Camera,
  Color,
  display,
  frames,
  Label,
  Scene,
  SceneNode,
  scenes,
  Sprite,
  SpriteFrame,
  Texture,
} from '../../../src/engine';
import { makeMirror } from '../../../src/engine/pixi/makeMirror';
import { plainFrames } from './plain';
import { type Crowd, LABELS, median, PICTURE, placeOf, SPRITES, textOf } from './shared';

const mirror = await makeMirror(document.querySelector('canvas')!);
display.setWindow(720, 1280);
mirror.resize(1);
frames.draw = () => mirror.draw();

const frame = new SpriteFrame(new Texture(await createImageBitmap(PICTURE), 32, 32));

function newScene(): Scene {
  const scene = new Scene();
  const camera = new SceneNode('Camera');
  camera.addComponent(Camera);
  scene.addChild(camera);
  return scene;
}

/** Shows the scene alone. */
function show(scene: Scene): void {
  scenes.running?.destroy();
  scenes.run(scene);
}

function addSprite(parent: SceneNode): SceneNode {
  const node = new SceneNode();
  node.setSize(32, 32);
  node.addComponent(Sprite).frame = frame;
  parent.addChild(node);
  return node;
}

function addLabel(parent: SceneNode, text: string): SceneNode {
  const node = new SceneNode();
  const label = node.addComponent(Label);
  label.text = text;
  label.color = Color.WHITE;
  parent.addChild(node);
  return node;
}

function ourCrowd(): Crowd {
  const scene = newScene();
  const sprites = Array.from({ length: SPRITES }, () => addSprite(scene));
  const labels = Array.from({ length: LABELS }, (_, i) => addLabel(scene, textOf(i)));
  show(scene);
  return (time) => {
    for (let i = 0; i < sprites.length; i++) {
      const node = sprites[i]!;
      const { x, y } = placeOf(i, time);
      node.setPosition(x, y);
      node.angle = time + i;
    }
    for (let i = 0; i < labels.length; i++) {
      const { x, y } = placeOf(i, -time);
      labels[i]!.setPosition(x, y);
    }
    frames.update();
    frames.draw();
  };
}

function time(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The graphics card catches up between frames, or its queue would stop the script now and then. */
const rest = () => new Promise((resolve) => setTimeout(resolve, 30));

async function compare(): Promise<number> {
  const ours = ourCrowd();
  const plain = await plainFrames();
  const times: [number, number][] = [];
  for (let i = 0; i < 120; i++) {
    await rest();
    const first = time(() => ours(i));
    await rest();
    times.push([first, time(() => plain(i))]);
  }
  const late = times.slice(30); // the compiler has done its work by then
  (window as never as Record<string, unknown>).detail = [
    median(late.map(([a]) => a)),
    median(late.map(([, b]) => b)),
  ];
  return median(late.map(([a]) => a)) / median(late.map(([, b]) => b));
}

async function idle(): Promise<number> {
  const scene = newScene();
  const nodes = Array.from({ length: 500 }, (_, i) =>
    i % 5 === 0 ? addLabel(scene, textOf(i)) : addSprite(scene),
  );
  show(scene);
  const moving: number[] = [];
  const still: number[] = [];
  for (let i = 0; i < 100; i++) {
    await rest();
    nodes.forEach((node, k) => {
      const { x, y } = placeOf(k, i);
      node.setPosition(x, y);
    });
    moving.push(time(() => (frames.update(), frames.draw())));
    await rest();
    still.push(
      time(() => {
        for (let n = 0; n < 100; n++) (frames.update(), frames.draw());
      }) / 100,
    );
  }
  return median(still.slice(20)) / median(moving.slice(20));
}

async function opening(): Promise<number[]> {
  const times: number[] = [];
  for (let round = 0; round < 20; round++) {
    show(newScene());
    frames.update();
    frames.draw();
    await rest();
    times.push(
      time(() => {
        const screen = new SceneNode();
        for (let i = 0; i < 300; i++) {
          const node = i % 5 === 0 ? addLabel(screen, textOf(round * 300 + i)) : addSprite(screen);
          const { x, y } = placeOf(i, 0);
          node.setPosition(x, y);
        }
        scenes.running!.addChild(screen);
        frames.update();
        frames.draw();
      }),
    );
  }
  return times;
}

(window as never as Record<string, unknown>).results = {
  crowd: await compare(),
  detail: (window as never as Record<string, unknown>).detail,
  idle: await idle(),
  opening: await opening(),
};
