import type * as ServerModule from '../server/game';
import type { GameServer } from '../server/GameServer';
import { bundles } from '../src/engine/bundles';
import { NodeFiles } from '../src/engine/bundles/NodeFiles';
import { clock, display, frames, Label, type Point, type SceneNode, scenes, touches } from '../src/engine';
import { carriers } from '../src/engine/net/carriers';
import { inMemory } from '../src/engine/net/inMemory';
import { PseudoRandom } from '../src/battle/engine/defs/PseudoRandom';

const SERVER = '../build/server/game.js';
const FINGER = 1;
const HOST = { host: 'localhost', port: 8080 };

/** The shown node of that name or path: the one drawn last. */
export function shown(name: string): SceneNode {
  const [first, ...rest] = name.split('/');
  const found: SceneNode[] = [];
  const visit = (node: SceneNode): void => {
    if (!node.active) return;
    const match = node.name === first ? (rest.length > 0 ? node.find(rest.join('/')) : node) : null;
    if (match) found.push(match);
    node.children.forEach(visit);
  };
  if (scenes.running) visit(scenes.running);
  const node = found.at(-1);
  if (!node) throw new Error(`"${name}" is not shown. There are:\n${texts().join('\n')}`);
  return node;
}

/** All that can be read on the screen, from back to front. */
export function texts(): string[] {
  const labels = scenes.running?.findComponents(Label) ?? [];
  return labels.filter((label) => label.node.activeInHierarchy && label.text).map((label) => label.text);
}

/**
 * The client without a screen against the server, in one process. Time moves only with `pass`, and a step ends when
 * nothing is under way.
 */
export class Game {
  constructor(readonly server: GameServer) {}

  async pass(ms: number): Promise<void> {
    await clock.pass(ms);
  }

  /** Presses and lets go as a finger does: what lies above gets the touch. */
  async tap(target: string | SceneNode): Promise<void> {
    const node = typeof target === 'string' ? shown(target) : target;
    const at = screenPoint(node);
    touches.start(FINGER, at);
    await this.pass(50);
    touches.end(FINGER, at);
    await this.pass(50);
  }
}

/** The middle of a node on the screen. */
function screenPoint(node: SceneNode): Point {
  const { x, y, width, height } = node.worldBounds;
  return { x: x + (width + display.width) / 2, y: y + (height + display.height) / 2 };
}

/** Starts a server and, by `boot`, a client that finds it at "localhost:8080". */
export async function play(boot: () => Promise<void>, { seed = 1 } = {}): Promise<Game> {
  const { createGame } = (await import(/* @vite-ignore */ SERVER)) as typeof ServerModule;
  const chance = new PseudoRandom(seed, 0, 1e6);
  const server = createGame({ now: () => clock.wallTime, random: () => chance.next() / 1e6 });
  carriers.socket = inMemory((_address, line) => server.connect(line));
  carriers.http = async ({ address }) => {
    const text = server.get(new URL(address).pathname, HOST);
    return text === null ? { status: 404, text: '' } : { status: 200, text };
  };
  clock.clear();
  frames.rate = 60;
  frames.start();
  await bundles.start(new NodeFiles());
  const game = new Game(server);
  await boot();
  await game.pass(100);
  return game;
}
