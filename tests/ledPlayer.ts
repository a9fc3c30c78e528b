import { Button, type SceneNode, scenes, touches } from '../src/engine';
import { eventNews, firstRowOf, type Lesson, lessons } from '../content/lessons';
import { afterPasses, storyRowOf } from '../content/story';
import { PSC } from '../src/base/PSC';
import { boardNow, playBoard } from './board';
import { type Game, isShown, texts } from './play';
import { pointOf } from './screen';
import type { Entity } from '../src/framework/ecs/Entity';
import type { GuideFingerEntity } from '../src/features/guide/screens/GuideFingerEntity';
import type { GuideSkipEntity } from '../src/features/guide/screens/GuideSkipEntity';

const shownAs = (game: Game, sign: string): Entity[] => {
  const layers = game.hub.netLoad?.parent?.parent?.children ?? [];
  return layers.flatMap(({ children = [] }) => children).filter((one) => one.csSign === sign && one.active);
};

/** The button that skips the tutorial. */
export const skipButton = (game: Game): SceneNode | undefined =>
  (shownAs(game, 'GuideSkipEntity')[0] as GuideSkipEntity | undefined)?.view.button;

/** The nodes that the tutorial's hands point at. */
export function pointedAt(game: Game): SceneNode[] {
  const hands = shownAs(game, 'GuideFingerEntity');
  return hands.flatMap((hand) => (hand as GuideFingerEntity).param.targetNode ?? []);
}

/** The names of everything that the tutorial points at, in order. A lesson's banner comes before its steps. */
export const shownThings = (
  those: readonly Lesson[] = lessons,
): readonly { name: string; opens?: string }[] =>
  those.flatMap(({ news, steps }) => [
    ...(news ? [{ name: 'goto' }] : []),
    ...steps.map(({ tap, opens }) => ({ name: tap.at(-1)!, opens })),
  ]);

/** Does what a player does without guidance: ends a fight, closes a window, or starts the next pass. */
export async function goOn(game: Game, lastPass: number): Promise<void> {
  if (isShown('guidePlot')) await game.tap('clickAny');
  // A lesson may be about to begin and get the touch.
  else if (isShown('leftBt')) await game.press('leftBt');
  // The window may already be closing.
  else if (texts().includes('步数用完')) await game.press('btn');
  else if (game.top() === 'DuelView') {
    await game.pass(3000);
    if ((boardNow()?.xcontrol.step ?? 0) > 0) await playBoard();
  } else if (game.screens().length > 1) {
    const way = ['close', 'confirm'].find(isShown);
    // Windows without a button are closed by a tap beside them.
    if (way) await game.tap(way);
    else game.screens().at(-1)!.dispose();
  } else if (game.top() !== 'MLineMainEntity') await game.tap('btnMLine');
  else {
    const next = `pointLevel${lastPass % 10 === 9 ? lastPass + 92 : lastPass + 1}`;
    // The way into a new chapter takes a while. A banner that has just opened gets the touch; the hand follows it.
    if (!isShown(next) || isShown('guideSysOpen')) return;
    await game.tap(next);
    await game.pass(1000);
    // The pass may not have opened its window yet.
    if (isShown('btFight')) await game.press('btFight');
    await game.pass(3000);
  }
}

/** Lessons up to this pass are met during normal play; the later ones are far apart. */
export const LAST_PASS = 309;

/** Checks without a pointing hand after which the tutorial counts as waiting. */
export const PATIENCE = 8;
/** Milliseconds between two looks for the hand. */
export const LOOK = 300;
const FINGER = 2;

/** Whether touches on a node's middle, and halfway to each edge, reach something in it that reacts. */
export function hears(node: SceneNode): boolean {
  const { x, y } = pointOf(node);
  const [across, up] = [node.worldBounds.width / 4, node.worldBounds.height / 4];
  const places = [
    [0, 0],
    [across, 0],
    [-across, 0],
    [0, up],
    [0, -up],
  ] as const;
  const acting: SceneNode[] = [];
  const visit = (one: SceneNode): void => {
    if (!one.active) return;
    if (one.events?.has('touch-end') || one.events?.has('click')) acting.push(one);
    one.children.forEach(visit);
  };
  visit(node);
  const buttons = scenes.running!.findComponents(Button).map((button) => button.node);
  // Icons of events cover the palace's roof: a touch there is meant for them.
  const icons = buttons.filter(
    (one) => one.name.startsWith('system') && one !== node && one.activeInHierarchy,
  );
  return places.every(([dx, dy]) => {
    if (icons.some((icon) => icon.hitTest({ x: x + dx, y: y + dy }))) return true;
    let isHeard = false;
    for (const one of acting) one.on('touch-start', () => (isHeard = true), places, { capture: true });
    touches.start(FINGER, { x: x + dx, y: y + dy });
    touches.cancel(FINGER);
    for (const one of acting) one.offReceiver(places);
    return isHeard;
  });
}

export const roleIn = (game: Game) => game.player.data.role;

export const isKnown = (game: Game, system: number): boolean =>
  game.player.data.guide[`1#${firstRowOf(system)}`] === '-1#-1';

export const comeBack = async (game: Game): Promise<void> => {
  await game.load();
  await game.enter();
};

/** Sets the player's progress to a pass, adds a guild, and starts the wars that some lessons explain. */
export async function comeTo(game: Game, pass: number): Promise<void> {
  Object.assign(roleIn(game), { mlineId: pass, level: 100 });
  // A new server may not have a guild to join.
  const { guilds } = game.net.server.people;
  if (guilds.idOf(game.player.id) === 0) guilds.found(game.player.id, '云海之家', 1);
  for (const text of ['war 57 1', 'war 99 1']) await game.hub.sendMsgToServer(PSC.Cmdline, { text });
  // Waits until the answers have arrived.
  await game.pass(LOOK);
  await comeBack(game);
}

/** Marks these rows as seen. */
function know(game: Game, rows: readonly number[]): void {
  for (const row of rows) game.player.data.guide[`1#${row}`] = '-1#-1';
}

const events = eventNews.map(({ systems }) => systems[0]);
/** Marks the banners of great events as seen, which come on days of their own. */
export const knowEvents = (game: Game): void => know(game, events.map(firstRowOf));

/** Marks all lessons and banners except those of `systems` as seen. */
export function knowAllBut(game: Game, systems: readonly number[]): void {
  const known = [...lessons.map(({ system }) => system), ...events].filter((one) => !systems.includes(one));
  know(game, known.map(firstRowOf));
  know(
    game,
    Object.keys(afterPasses).map((pass) => storyRowOf(Number(pass))),
  );
}
