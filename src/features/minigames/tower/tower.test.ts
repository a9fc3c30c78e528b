import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../../tools/content/loadContent';
import { type Game, isShown, play, texts } from '../../../../tests/play';
import { pointOf } from '../../../../tests/screen';
import { MiniGameType } from '../../../base/Define';
import { Ref } from '../../../base/Ref';
import { clock, type SceneNode, touches } from '../../../engine';
import type { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { MathchTowerMainEntity } from './MathchTowerMainEntity';
import { Occupant } from './TowerFloor';

const content = loadContent();
const figures = content.getRefDic(Ref.mathch2Mon, 'Id');

interface Room {
  type: number;
  att: number;
}
/** All ends that the orders lead to; "stuck" when a thing is left and nobody to fight. */
function endsOf(power: number, rooms: readonly Room[]): Set<string> {
  const ends = new Set<string>();
  if (rooms.every(({ type }) => type === Occupant.item)) return new Set(['stuck']);
  for (const room of rooms) {
    const left = rooms.filter((other) => other !== room);
    if (room.type === Occupant.monster && room.att > power) ends.add('lost');
    else if (left.length === 0) ends.add('won');
    else for (const end of endsOf(power + room.att, left)) ends.add(end);
  }
  return ends;
}

test('every level can be won, a wrong order loses it, and none ends with a thing that is left', () => {
  for (const { id, identity, total, type } of content.getRefData(Ref.miniGame2)) {
    const rooms = [...total, ...type].map(([, figure]: [number, number]) => figures.get(figure));
    expect([id, [...endsOf(identity, rooms)].sort()]).toEqual([id, ['lost', 'won']]);
  }
});

let game: Game;
const error = vi.spyOn(console, 'error');
/** Taps that the tutorial keeps from the game. */
const HELD = 'click guide touch swallow';
beforeEach(() => error.mockClear());
afterEach(() => expect(error.mock.calls.flat().filter((what) => what !== HELD)).toEqual([]));

const onTop = <E extends Entity>(type: new () => E): E | null =>
  SceneMgr.inst.activeEnv!.getEntityFromStage(type as never, 'ST_Canvas', 'ST_Top');
const tower = () => onTop(MathchTowerMainEntity)!;
const roomOf = (att: number): SceneNode =>
  tower().npcs.find(({ param }) => param.att === att && !param.isMy)!.node;

async function drag(from: SceneNode, to: SceneNode): Promise<void> {
  touches.start(1, pointOf(from));
  await clock.pass(50);
  touches.move(1, pointOf(to));
  await clock.pass(50);
  touches.end(1, pointOf(to));
  await clock.pass(100);
}
/** The hero is drawn from where he stands to somebody, and the fight is over. */
async function fight(att: number): Promise<void> {
  await drag(tower().view.animNode.parent!, roomOf(att));
  await game.pass(2600);
}

/** Through the story that is told first. */
async function toTheButton(): Promise<void> {
  for (let i = 0; i < 12 && !isShown('guideFinger'); i++) {
    if (isShown('guidePlot/clickAny')) await game.tap('guidePlot/clickAny');
    await game.pass(1000);
  }
}

test('the tower comes before the game: lost, won, left; then the game opens with its tutorial', async () => {
  game = await play({ isLed: true });
  game.net.server.firstGame = MiniGameType.tower;
  await game.load();
  await game.login('ann');
  expect(game.top()).toBe('FakeMainEntity');
  await toTheButton();
  await game.tap('btnFight');
  await game.pass(3000);
  expect(tower().npcs.map(({ param }) => param.att)).toEqual([5, 8, 3]);

  await fight(8);
  expect(texts()).toContain('打不过他');
  await game.tap('again');
  await game.pass(2000);
  await fight(3);
  // the last one is beaten, and a finger takes the hero once more before the victory is told
  const { animNode } = tower().view;
  const finger = pointOf(animNode.parent!);
  await drag(animNode.parent!, roomOf(8));
  await game.pass(2150);
  touches.start(1, finger);
  await game.pass(1000);
  expect(texts()).toEqual(expect.arrayContaining(['通关', '下一关']));
  touches.end(1, finger);
  await game.tap('goOn');
  await game.pass(2000);
  // in the next level he goes as far as the finger, from where he stands
  const { x, y } = animNode.worldPosition;
  touches.start(1, { x: finger.x, y: finger.y + 300 });
  touches.move(1, { x: finger.x + 40, y: finger.y + 300 });
  expect([animNode.worldPosition.x, animNode.worldPosition.y]).toEqual([x + 40, y]);
  touches.end(1, { x: 1, y: 1 });
  await game.pass(100);

  // a thing makes him stronger at once; what he has left on the other side is his
  for (const att of [3, 8, 10]) await fight(att);
  expect([texts().includes('26'), tower().passId]).toEqual([true, 102]);
  await fight(20);
  expect(tower().view.leftNode.children.length).toBe(6);
  await game.tap('goOn');
  await game.pass(2000);
  await fight(70);
  await game.tap('leave');
  await game.pass(1000);
  expect([game.top(), tower()]).toEqual(['FakeMainEntity', null]);

  await game.tap('btnMap');
  await game.pass(3000);
  await game.tap('btnFight');
  await game.pass(5000);
  expect(game.top()).toBe('DuelView');
});

test.each([
  ['the tutorial off', false, MiniGameType.tower, 'DuelView'],
  ['no game before it', true, undefined, 'DuelView'],
  ['tiles before it', true, MiniGameType.clear, 'SheepMainEntity'],
])('with %s the first button leads where it should', async (_, isLed, firstGame, screen) => {
  game = await play({ isLed });
  game.net.server.firstGame = firstGame;
  await game.load();
  await game.login('ann');
  await toTheButton();
  await game.tap('btnFight');
  await game.pass(5000);
  expect(game.top()).toBe(screen);
});
