import { bundles } from './engine/bundles';
import { Camera, Canvas, Prefab, Scene, SceneNode, scenes } from './engine';
import './launcher/launchScene';
import { FEATURE_BUNDLE } from './launcher/agent/loadFeature';

/** For those who draw screens: shows one by the path of its prefab, without a game behind it. */
export async function showScreen(path: string): Promise<void> {
  // Its components may be the game's.
  await bundles.load(FEATURE_BUNDLE);
  const [bundle, name] = await bundles.locate(
    `assets/${path.startsWith('resources/') ? '' : 'abdesigns/'}${path}`,
  );
  const prefab = await bundle.load(name, Prefab);
  if (!prefab) throw new Error(`there is no screen "${path}"`);
  scenes.define('screen', () => {
    const scene = new Scene('screen');
    const canvas = new SceneNode('Canvas');
    const camera = new SceneNode('Camera');
    camera.addComponent(Camera);
    canvas.addComponent(Canvas);
    canvas.addChild(camera);
    canvas.addChild(prefab.instantiate());
    scene.addChild(canvas);
    return scene;
  });
  await scenes.start('screen');
}
