import { expect, test } from 'vitest';
import { clock, type Point, type SceneNode, touches } from '../src/engine';
import { firstRowOf, type Lesson, lessons } from '../content/lessons';
import { passOf } from '../content/tables/guide';
import { PSC } from '../src/base/PSC';
import type { PlotLine } from '../src/base/tables/guide';
import { SysDefine } from '../src/base/SysDefine';
import { GuideEvent, GuideEventId } from '../src/framework/hub/GuideEvent';
import { gpbTree } from '../src/guide/plot/GpbTree';
import { GameModel } from '../src/models/GameModel';
import { goOn, pointedAt, shownThings } from './ledPlayer';
import { type Game, isShown, play } from './play';
import { pointOf } from './screen';

/** So many looks without a hand: then nobody leads the player any more. */
const PATIENCE = 8;
const LOOK = 300;

/** Those of the first three chapters are met on the way; the others are far apart. */
const LAST_PASS = 309;
const [early, late] = [true, false].map((is) => lessons.filter((one) => passOf(one) <= LAST_PASS === is)) as [
  Lesson[],
  Lesson[],
];

const roleIn = (game: Game) => game.net.server.players.get(10001)!.data.role;

test('a new player who taps only what he is shown, and plays the boards in between, sees each thing once', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const role = roleIn(game);
  const seen: string[] = [];
  const things = shownThings(early);
  for (let waited = 0; seen.length < things.length && role.mlineId < 401; waited++) {
    await game.pass(LOOK);
    const [target, ...others] = pointedAt(game);
    expect(others, 'two hands').toEqual([]);
    if (target) {
      expect(target.width * target.height, `${target.name} can be touched`).toBeGreaterThan(0);
      // The way out of a fight is shown again whenever a banner waits.
      if (target.name !== 'btnGreen' || seen.length < 2) seen.push(target.name);
      await game.tap(target);
      waited = 0;
    }
    if (waited < PATIENCE) continue;
    waited = 0;
    if (role.mlineId > 101) void game.hub.sendMsgToServer(PSC.Cmdline, { text: 'heroes 90' });
    await goOn(game, role.mlineId);
  }
  expect(seen).toEqual(things);
});

test.each(late.map((lesson): [number, Lesson] => [lesson.system, lesson]))(
  'whoever has come far enough is shown system %i, and is then left alone',
  async (system, lesson) => {
    const game = await play({ isLed: true });
    await game.login('ann');
    Object.assign(roleIn(game), { mlineId: passOf(lesson), level: 100 });
    knowAllBut(game, [system]);
    await comeBack(game);
    const seen: string[] = [];
    for (let waited = 0; !GameModel.inst.MGuide.finish && waited < 5 * PATIENCE; waited++) {
      await game.pass(LOOK);
      const [target] = pointedAt(game);
      if (target) {
        seen.push(target.name);
        await game.tap(target);
        waited = 0;
      } else if (waited % PATIENCE === PATIENCE - 1 && game.screens().length > 1) await goOn(game, 0);
    }
    expect(seen).toEqual(shownThings([lesson]));
    expect(GameModel.inst.MGuide.finish).toBe(true);
  },
);

const FINGER = 2;
const CORNER: Point = { x: 712, y: 760 };

async function slide(from: Point, to: Point): Promise<void> {
  touches.start(FINGER, from);
  await clock.pass(50);
  touches.move(FINGER, to);
  touches.end(FINGER, to);
  await clock.pass(50);
}

const comeBack = async (game: Game): Promise<void> => {
  await game.load();
  await game.enter();
};

/** As if the player had seen the other lessons. */
function knowAllBut(game: Game, systems: readonly number[]): void {
  const { guide } = game.net.server.players.get(10001)!.data;
  for (const { system } of lessons) if (!systems.includes(system)) guide[`1#${firstRowOf(system)}`] = '-1#-1';
}

/** Each is done once at every step; gives whether the hand must still be there. */
const disturbances: [what: string, does: (game: Game, target: SceneNode) => Promise<boolean>][] = [
  [
    'touches beside the target, slides off it and onto it',
    async (_, target) => {
      await slide(CORNER, CORNER);
      await slide(pointOf(target), CORNER);
      await slide(CORNER, pointOf(target));
      return true;
    },
  ],
  ['loads the page anew', async (game) => (await comeBack(game), false)],
  [
    'loses the line as he taps',
    async (game, target) => {
      game.net.cut();
      await game.tap(target);
      await game.pass(8000);
      return false;
    },
  ],
  ['skips', async (game) => (await game.tap('skip'), false)],
];

test.each(disturbances)('who %s at each step is led on all the same', async (_, disturb) => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const role = roleIn(game);
  role.mlineId = 101;
  knowAllBut(
    game,
    early.map(({ system }) => system),
  );
  await comeBack(game);
  const disturbed = new Set<string>();
  for (let waited = 0; !GameModel.inst.MGuide.finish && role.mlineId < 401; waited++) {
    await game.pass(LOOK);
    const [target] = pointedAt(game);
    if (target) {
      waited = 0;
      if (disturbed.has(target.name)) await game.tap(target);
      else if (await disturb(game, target))
        expect(pointedAt(game).map(({ name }) => name)).toEqual([target.name]);
      disturbed.add(target.name);
    }
    if (waited < PATIENCE) continue;
    waited = 0;
    if (isShown('guidePlot') || game.screens().length > 1) await goOn(game, role.mlineId);
    else {
      role.mlineId += role.mlineId % 10 === 9 ? 92 : 1;
      await comeBack(game);
    }
  }
  expect(GameModel.inst.MGuide.finish).toBe(true);
  expect(disturbed.size).toBeGreaterThan(15);
  // Nothing stays dark or locked.
  await game.tap('btnHero');
  await game.pass(1000);
  expect(game.top()).toBe('HeroMainEntity');
});

/** Somebody whose next lesson is far away. */
async function waiting(): Promise<Game> {
  const game = await play({ isLed: true });
  await game.login('ann');
  roleIn(game).mlineId = 110;
  knowAllBut(game, [30]);
  await comeBack(game);
  await game.pass(1000);
  return game;
}

test('a screen that never comes does not lock the game', async () => {
  const game = await waiting();
  GuideEvent.inst.emit(GuideEventId.DisableScreenTouch);
  await game.tap('btnHero');
  await game.pass(1000);
  expect(game.top()).toBe('MainCityEntity');
  await game.pass(8000);
  await game.tap('btnHero');
  await game.pass(1000);
  expect(game.top()).toBe('HeroMainEntity');
});

test('a story goes on without the picture of who speaks', async () => {
  const game = await waiting();
  const line = (family: number): PlotLine => [0, 0, 0, `speaker_${family}`, 1, 0, 202001, 202001];
  const story = gpbTree('').plotShow().plotSpeak(line(999)).plotSpeak(line(1)).plotClose();
  let isOver = false;
  void story.run().then(() => (isOver = true));
  await game.pass(5000);
  expect([isOver, isShown('guidePlot')]).toEqual([true, false]);
});

test('who has come far already is not led', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  roleIn(game).mlineId = 1109;
  await comeBack(game);
  await game.pass(1000);
  expect([GameModel.inst.MGuide.finish, pointedAt(game), isShown('guideSysOpen')]).toEqual([true, [], false]);
});

test('while a hand points, other screens wait; a lost connection does not', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  roleIn(game).mlineId = 101;
  await comeBack(game);
  await game.pass(1000);
  void game.hub.sendMsgToCreater(SysDefine.Help, [70020, 70020]);
  await game.pass(1000);
  const [target] = pointedAt(game);
  expect([target!.name, isShown('helpMain')]).toEqual(['idle', false]);
  const param = { content: 'lost', isDoubleBtn: false, canEmptyClose: false };
  const dialog = game.hub.sendMsgToCreater(SysDefine.Dialog, param, 'ST_Canvas', 'ST_Loading');
  await game.pass(1000);
  expect(isShown('dialog')).toBe(true);
  (await dialog)!.dispose();
  await game.pass(1000);
  await game.tap(target!);
  await game.pass(1000);
  expect(isShown('helpMain')).toBe(true);
});
