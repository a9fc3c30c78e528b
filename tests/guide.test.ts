import { expect, test } from 'vitest';
import { type Lesson, lessons } from '../content/lessons';
import { afterPasses } from '../content/story';
import { passOf } from '../content/tables/guide';
import { PSC } from '../src/base/PSC';
import { Button, type SceneNode, scenes } from '../src/engine';
import { GameModel } from '../src/models/GameModel';
import {
  comeTo,
  goOn,
  hears,
  isKnown,
  knowEvents,
  LAST_PASS,
  LOOK,
  PATIENCE,
  pointedAt,
  roleIn,
  shownThings,
  skipButton,
} from './ledPlayer';
import { isShown, play } from './play';

/** The names of visible buttons that another button covers. */
const buttonsBelow = (button?: SceneNode): string[] =>
  scenes
    .running!.findComponents(Button)
    .map(({ node }) => node)
    .filter((node) => node !== button && node.activeInHierarchy && node.name !== 'help')
    .filter(({ worldBounds }) => button?.worldBounds.overlaps(worldBounds))
    .map(({ name }) => name);

test("a new player who only follows the tutorial's hand and plays the boards reaches the last lesson", async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  knowEvents(game);
  const role = roleIn(game);
  const seen: string[] = [];
  const deaf: string[] = [];
  const covered: string[] = [];
  const things = shownThings();
  const goals = [...lessons.map(passOf), ...Object.keys(afterPasses).map(Number)].toSorted((a, b) => a - b);
  for (let waited = 0; !GameModel.inst.MGuide.finish; waited++) {
    await game.pass(LOOK);
    const [target, ...others] = pointedAt(game);
    expect(others, 'two hands').toEqual([]);
    if (target) {
      expect(target.width * target.height, `${target.name} can be touched`).toBeGreaterThan(0);
      covered.push(...buttonsBelow(skipButton(game)));
      // The button that leaves a fight is pointed at again whenever a banner waits.
      if (target.name !== 'btnGreen' || seen.length < 2) seen.push(target.name);
      if (!hears(target)) deaf.push(target.name);
      const { name, opens } = things[seen.length - 1] ?? {};
      await game.tap(target);
      await game.pass(1000);
      if (target.name === name && opens && !isShown(opens)) deaf.push(`${name} -> ${opens}`);
      waited = 0;
    }
    if (waited < PATIENCE) continue;
    waited = 0;
    const next = goals.find((pass) => pass > role.mlineId);
    const isNewsOfHeroes = (one: Lesson): boolean =>
      Boolean(one.isPatient) && passOf(one) <= role.mlineId && !isKnown(game, one.system);
    if (game.top() === 'MLineMainEntity' && lessons.some(isNewsOfHeroes)) await game.tap('btnHero');
    else if (role.mlineId < LAST_PASS || isShown('guidePlot') || game.screens().length > 1) {
      if (role.mlineId > 101) void game.hub.sendMsgToServer(PSC.Cmdline, { text: 'heroes 90' });
      await goOn(game, role.mlineId);
    } else if (next === undefined) break;
    else await comeTo(game, next);
  }
  expect(seen).toEqual(things.map(({ name }) => name));
  expect(deaf, 'a tap does nothing').toEqual([]);
  expect(covered, 'lies below the button that skips the tutorial').toEqual([]);
  expect(GameModel.inst.MGuide.finish).toBe(true);
});
