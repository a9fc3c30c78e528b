import { Camera } from './drawing/Camera';
import { Scene } from './scene/Scene';
import { SceneNode } from './scene/SceneNode';
import { scenes } from './scene/scenes';
import { frames } from './time/FrameLoop';

/**
 * For tests: removes everything from earlier tests and runs a new scene with a camera. Frames come from the clock:
 * move it with `clock.advance(ms)`. The centre of the screen is (360, 640).
 */
export async function freshScene(): Promise<Scene> {
  scenes.define('test', () => {
    const scene = new Scene('test');
    const camera = new SceneNode('Camera');
    camera.addComponent(Camera);
    scene.addChild(camera);
    return scene;
  });
  await scenes.restart('test');
  frames.rate = 60;
  frames.start();
  return scenes.running!;
}

/** Adds a node with this place and size to a parent. */
export function box(parent: SceneNode, name: string, x = 0, y = 0, width = 100, height = 100): SceneNode {
  const node = new SceneNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

/** Makes a generator of whole numbers from 0 up to, but not including, `below`; a seed repeats its numbers. */
export function seeded(seed: number): (below: number) => number {
  let state = seed;
  return (below) => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return Math.floor(state / 256) % below;
  };
}
