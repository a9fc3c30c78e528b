import { bundles } from './engine/bundles';
import { BrowserFiles } from './engine/bundles/BrowserFiles';
import { Camera, Canvas, PageSpeaker, Prefab, Scene, SceneNode, scenes, sounds } from './engine';
import { PageTextField } from './engine/controls/browser/PageTextField';
import { fetchSound } from '../assets/sound/fetchSound';
import { addFonts, allDrawn, startScreen } from './engine/pixi/startScreen';

/** What a page without a wish shows. */
const FIRST = 'ui/cmdline/town';

/** Shows a screen by the path of its prefab: `?screen=ui/cmdline/board`. */
async function show(path: string): Promise<void> {
  const [bundle, name] = await bundles.locate(
    `assets/${path.startsWith('resources/') ? '' : 'abdesigns/'}${path}`,
  );
  const prefab = await bundle.load(name, Prefab);
  if (!prefab) throw new Error(`there is no screen "${path}"`);
  scenes.define('launch', () => {
    const scene = new Scene('launch');
    const canvas = new SceneNode('Canvas');
    const camera = new SceneNode('Camera');
    camera.addComponent(Camera);
    canvas.addComponent(Canvas);
    canvas.addChild(camera);
    canvas.addChild(prefab.instantiate());
    scene.addChild(canvas);
    return scene;
  });
  await scenes.start('launch');
}

const canvas = document.querySelector('canvas')!;
await startScreen(canvas);
new PageTextField(canvas);
sounds.speaker = new PageSpeaker(fetchSound);
await bundles.start(new BrowserFiles());
await show(new URLSearchParams(location.search).get('screen') ?? FIRST);
await addFonts('fonts/all.css');
await allDrawn();
document.documentElement.dataset.ready = 'true';
