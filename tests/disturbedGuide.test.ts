import { expect, test } from 'vitest';
import { clock, type Point, type SceneNode, touches } from '../src/engine';
import { lessons } from '../content/lessons';
import { passOf } from '../content/tables/guide';
import { GameModel } from '../src/models/GameModel';
import { comeBack, goOn, knowAllBut, LAST_PASS, LOOK, PATIENCE, pointedAt, roleIn } from './ledPlayer';
import { type Game, isShown, play } from './play';
import { pointOf } from './screen';

const FINGER = 2;
const CORNER: Point = { x: 712, y: 760 };

async function slide(from: Point, to: Point): Promise<void> {
  touches.start(FINGER, from);
  await clock.pass(50);
  touches.move(FINGER, to);
  touches.end(FINGER, to);
  await clock.pass(50);
}

/** Each disturbance happens once at every step. Returns whether the hand must still be there afterwards. */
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
  [
    'skips',
    async (game) => {
      // The player must first have seen that the next step has begun.
      await game.pass(LOOK);
      await game.tap('skip');
      return false;
    },
  ],
];

test.each(disturbances)('the tutorial leads a player on who %s at each step', async (_, disturb) => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const role = roleIn(game);
  role.mlineId = 101;
  knowAllBut(
    game,
    lessons.filter((one) => passOf(one) <= LAST_PASS).map(({ system }) => system),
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
      role.mlineId = lessons.map(passOf).find((pass) => pass > role.mlineId) ?? 401;
      await comeBack(game);
    }
  }
  expect(GameModel.inst.MGuide.finish).toBe(true);
  expect(disturbed.size).toBeGreaterThan(15);
  // The tutorial leaves nothing dark or locked.
  await game.tap('btnHero');
  await game.pass(1000);
  expect(game.top()).toBe('HeroMainEntity');
});
