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

/** Milliseconds, longer than any loading takes. */
const LOADING = 10_000;

/**
 * The whole client without a display and the whole server, in one process. Time only passes with `pass`, which
 * returns when all work is done.
 */
export class Game {
  constructor(readonly net: TestNet) {}

  /** The running game's connection to the server and to all screens. */
  get hub(): GameMgr {
    return GameMgr.inst;
  }

  /** The player who logged in first, as the server stores the data. */
  get player(): Player {
    return this.net.server.players.get(10001)!;
  }

  pass(ms: number): Promise<void> {
    return clock.pass(ms);
  }

  /** Lets time pass until `isSo` is true; fails after `seconds`. */
  async until(isSo: () => boolean, seconds = 240): Promise<void> {
    for (let s = 0; !isSo(); s++) {
      if (s === seconds) throw new Error(`after ${seconds} seconds still not: ${isSo}`);
      await this.pass(1000);
    }
  }

  /** Taps a node; fails when another one gets the touch. */
  tap(target: string | SceneNode): Promise<void> {
    return tap(target);
  }

  /** Taps a place that something else may cover. */
  press(target: string | SceneNode): Promise<void> {
    return press(target);
  }

  /** Loads the page, or loads it again on the same device, which ends the running game. */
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

  /** Logs in from the login screen with this account. */
  async login(account: string): Promise<void> {
    await this.tap('btnAccount');
    for (const field of shown('accountDialog').findComponents(EditBox)) field.text = account;
    await this.tap('m_btnRegister');
    await this.enter();
  }

  /** Enters the game with the last account. */
  async enter(): Promise<void> {
    await this.tap('btnStart');
    for (let ms = 0; this.top() === '' && ms < LOADING; ms += 100) await this.pass(100);
    // The start picture still covers the screen and takes all touches.
    for (let ms = 0; MainSceneMgr.getInstance().isShown && ms < LOADING; ms += 20) await this.pass(20);
  }

  /** Closes the introductions of new heroes, which cover all other screens. */
  async greetHeroes(): Promise<void> {
    for (; this.top() === 'GetHeroShowEntity'; await this.pass(500)) await this.tap('confirm');
  }

  /** Closes the offers that have opened over the menu. */
  async closeOffers(): Promise<void> {
    for (const offer of this.screens().slice(1)) offer.dispose();
    await this.pass(500);
  }

  /** All open screens, the lowest first. */
  screens(): Entity[] {
    // The layers are siblings of the one that shows the state of requests.
    const layers = this.hub.netLoad?.parent?.parent?.children ?? [];
    return (layers[0]?.children ?? []).filter(({ csSign }) => csSign !== 'LoadEntity');
  }

  /** Class name of the topmost screen, "" before the first one. For the main menu, that of the screen shown in it. */
  top(): string {
    const top = this.screens().findLast(({ active }) => active);
    const inMenu = top instanceof MainEntity ? top.curTab : null;
    return (inMenu ?? top)?.csSign ?? '';
  }
}

/** Starts a server and a client on a new device, with the tutorial if `isLed`. The same seed gives the same boards. */
export async function play({ seed = 1, isLed = false } = {}): Promise<Game> {
  keepTextsIn(new MemoryStore());
  page.G_GUI = isLed;
  LoginTool.setAgree(true);
  const game = new Game(await TestNet.start(seed));
  await game.load();
  return game;
}
