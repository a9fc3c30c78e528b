import '../src/feature';
import type { Player } from '../server/Player';
import { clock, EditBox, frames, type SceneNode, scenes, touches } from '../src/engine';
import { bundles } from '../src/engine/bundles';
import { NodeFiles } from '../src/engine/bundles/NodeFiles';
import { MemoryStore } from '../src/engine/storage/MemoryStore';
import { keepTextsIn } from '../src/engine/storage/storage';
import type { Entity } from '../src/framework/ecs/Entity';
import { SingletonMgr } from '../src/framework/ecs/SingletonMgr';
import { GameMgr } from '../src/framework/hub/GameMgr';
import { FEATURE_BUNDLE } from '../src/launcher/agent/loadFeature';
import { launchScene } from '../src/launcher/launchScene';
import { LogLevel } from '../src/base/LOG';
import { MainEntity } from '../src/features/town/MainEntity';
import { LoginTool } from '../src/launcher/login/LoginTool';
import { MainMgr } from '../src/launcher/login/MainMgr';
import { page } from '../src/launcher/page';
import { MainSceneMgr } from '../src/launcher/view/MainSceneMgr';
import { press, shown, tap } from './screen';
import { TestNet } from './TestNet';

export { isShown, shown, texts } from './screen';

/** Longer than any loading takes. */
const LOADING = 10_000;

/**
 * The whole client without a screen against the whole server, in one process. Time moves only with `pass`, and a step
 * ends when nothing is under way.
 */
export class Game {
  constructor(readonly net: TestNet) {}

  /** The running game's way to the server and to all screens. */
  get hub(): GameMgr {
    return GameMgr.inst;
  }

  /** Who came first, as the server knows him. */
  get player(): Player {
    return this.net.server.players.get(10001)!;
  }

  pass(ms: number): Promise<void> {
    return clock.pass(ms);
  }

  /** Lets seconds pass until something is so. */
  async until(isSo: () => boolean, seconds = 240): Promise<void> {
    for (let s = 0; !isSo(); s++) {
      if (s === seconds) throw new Error(`after ${seconds} seconds still not: ${isSo}`);
      await this.pass(1000);
    }
  }

  /** Fails when something else gets the touch. */
  tap(target: string | SceneNode): Promise<void> {
    return tap(target);
  }

  /** For places where something else may lie. */
  press(target: string | SceneNode): Promise<void> {
    return press(target);
  }

  /** Loads the page, also once more on the same device. What ran before ends as in a restart. */
  async load(): Promise<void> {
    MainMgr.getInstance().clear();
    SingletonMgr.destoryAllSingle();
    clock.clear();
    touches.cancelAll();
    page.G_LOG = LogLevel.Error;
    bundles.setCode(`assets/${FEATURE_BUNDLE}`, [async () => {}]);
    await bundles.start(new NodeFiles());
    scenes.define('launch', launchScene);
    frames.rate = 60;
    frames.start();
    await scenes.restart('launch');
    await this.pass(200);
  }

  /** From the login screen into the game, by the account's name. */
  async login(account: string): Promise<void> {
    await this.tap('btnAccount');
    for (const field of shown('accountDialog').findComponents(EditBox)) field.text = account;
    await this.tap('m_btnRegister');
    await this.enter();
  }

  /** The same with the account that was there last. */
  async enter(): Promise<void> {
    await this.tap('btnStart');
    for (let ms = 0; this.top() === '' && ms < LOADING; ms += 100) await this.pass(100);
    // The picture of the start still takes the touches.
    for (let ms = 0; MainSceneMgr.getInstance().isShown && ms < LOADING; ms += 20) await this.pass(20);
  }

  /** Closes the entrances of new heroes that lie above everything. */
  async greetHeroes(): Promise<void> {
    for (; this.top() === 'GetHeroShowEntity'; await this.pass(500)) await this.tap('confirm');
  }

  /** All that are open, the first one at the bottom. */
  screens(): Entity[] {
    // The layers are beside the one that shows how requests stand.
    const layers = this.hub.netLoad?.parent?.parent?.children ?? [];
    return (layers[0]?.children ?? []).filter(({ csSign }) => csSign !== 'LoadEntity');
  }

  /** The class of the screen that lies above all others, "" before the first one. The menu counts as its screen. */
  top(): string {
    const top = this.screens().findLast(({ active }) => active);
    const inMenu = top instanceof MainEntity ? top.curTab : null;
    return (inMenu ?? top)?.csSign ?? '';
  }
}

/** Starts a server and a client that has never run here, if wished with the tutorial. The same seed gives the same boards. */
export async function play({ seed = 1, isLed = false } = {}): Promise<Game> {
  keepTextsIn(new MemoryStore());
  page.G_GUI = isLed;
  LoginTool.setAgree(true);
  const game = new Game(await TestNet.start(seed));
  await game.load();
  return game;
}
