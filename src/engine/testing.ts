import { Camera } from './drawing/Camera';
import { Scene } from './scene/Scene';
import { SceneNode } from './scene/SceneNode';
import { scenes } from './scene/scenes';
import { frames } from './time/FrameLoop';

/**
 * For tests: a running scene with a camera, frames on the clock, and nothing left of what ran before. Move it
 * with `clock.advance(ms)`. The middle of the screen is (360, 640).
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

/** A node of that size at that place of its parent. */
export function box(parent: SceneNode, name: string, x = 0, y = 0, width = 100, height = 100): SceneNode {
  const node = new SceneNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

/** Whole numbers from 0 up to, not including, `below`; the same ones for the same seed. */
export function seeded(seed: number): (below: number) => number {
  let state = seed;
  return (below) => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return Math.floor(state / 256) % below;
  };
}
