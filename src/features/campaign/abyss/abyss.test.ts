import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gain } from '../../../../server/items/bag';
import { boardNow, playBoard } from '../../../../tests/board';
import { loadSlowly } from '../../../../tests/loadSlowly';
import { type Game, isShown, play, shown, texts } from '../../../../tests/play';
import { IncreSync } from '../../../base/IncreSync';
import { PSC } from '../../../base/PSC';
import type { Asset } from '../../../base/tables';
import { SysDefine } from '../../../base/SysDefine';
import { Sprite } from '../../../engine';
import { GameModel } from '../../../models/GameModel';
import { AbyssType, PassStatus } from './AbyssDefine';

let game: Game;
const error = vi.spyOn(console, 'error');

const ticketsHeld = () => GameModel.inst.MAbyss.getTicketCount();

/** The player has won these passes, of the campaign and of each difficulty, and looks at the abyss. */
async function comeBack(
  mlineId: number,
  passIds = [0, 0, 0, 0],
  growth = { lv: 100, star: 50 },
): Promise<void> {
  const { role, abyss, [`records${IncreSync.Hero}` as const]: heroes } = game.player.data;
  Object.assign(role, { mlineId, level: 60 });
  abyss.passIds = passIds;
  for (const hero of Object.values(heroes.byKey)) Object.assign(hero, { ...growth, v: ++heroes.last });
  await game.load();
  await game.enter();
  void game.hub.sendMsgToCreater(SysDefine.S30);
  await game.pass(3000);
  error.mockClear();
}

beforeEach(async () => {
  game = await play();
  await game.login('ann');
});
afterEach(() => expect(error.mock.calls).toEqual([]));

test('a pass is fought for a ticket, won, and opens the next one', async () => {
  await comeBack(309);
  expect(game.top()).toBe('AbyssMainEntity');
  expect(ticketsHeld()).toBe(12);
  await game.tap('pointLevel1000101');
  await game.pass(1000);
  await game.tap('btItemFight');
  await game.pass(3000);
  expect(ticketsHeld()).toBe(11);
  await playBoard();
  await game.until(() => isShown('leftBt'));
  expect(game.player.data.abyss.passIds).toEqual([1000101, 0, 0, 0]);
  expect(game.player.data.abyss.won).toBe(0);
  expect(texts()).toContain('深渊-1-1-Ⅰ');
  await game.tap('leftBt');
  await game.pass(1500);
  expect(game.top()).toBe('AbyssMainEntity');
  expect(texts().some((text) => /^01:5\d:\d\d$/.test(text))).toBe(true);
  // What is won is not fought again, it is looked at.
  await game.tap('pointLevel1000101');
  await game.pass(1000);
  expect(game.top()).toBe('MLineCityInfoEntity');
});

test('the map comes up with the land of its own chapter', async () => {
  Object.assign(game.player.data.role, { mlineId: 609, level: 60 });
  game.player.data.abyss.passIds = [1000202, 0, 0, 0];
  await game.load();
  await game.enter();
  loadSlowly(3000, 'mlineAbyss');
  void game.hub.sendMsgToCreater(SysDefine.S30);
  await game.until(() => isShown('zy_ball_01'));
  expect(shown('zy_ball_01').getComponent(Sprite)!.frame?.name).toContain('abyss_2');
  // Until all that has begun to load is there: the next game would wait for it.
  await game.pass(6000);
});

test('the last pass of a chapter leads to the next one', async () => {
  await comeBack(409, [1000106, 0, 0, 0]);
  await game.tap('pointLevel1000107');
  await game.pass(1000);
  await game.tap('btItemFight');
  await game.pass(3000);
  await playBoard();
  await game.until(() => isShown('leftBt'));
  await game.tap('leftBt');
  await game.pass(2500);
  expect(texts()).toEqual(expect.arrayContaining(['回声长廊', '第2章', '2-1']));
});

test('a lost pass brings nothing, and costs another ticket when it is fought again', async () => {
  await comeBack(309, [0, 0, 0, 0], { lv: 1, star: 10 });
  await game.tap('pointLevel1000101');
  await game.pass(1000);
  await game.tap('btItemFight');
  await game.pass(3000);
  await playBoard();
  await game.until(() => isShown('rightBt'));
  expect(game.player.data.abyss.passIds).toEqual([0, 0, 0, 0]);
  await game.tap('rightBt');
  await game.pass(2000);
  expect(game.top()).toBe('ReadyWarEntity');
  await game.tap('btItemFight');
  await game.pass(3000);
  expect([game.top(), ticketsHeld()]).toEqual(['DuelView', 10]);
});

function loseTickets(): void {
  gain(game.player, [GameModel.inst.MAbyss.getBattleCostItem().with(-1, -ticketsHeld()) as Asset]);
}

/** As if the player had won these. */
async function win(mlineId: number, ...passIds: number[]): Promise<void> {
  Object.assign(game.player.data.role, { mlineId });
  game.player.data.abyss.passIds = passIds;
  GameModel.inst.MMLine.onRecvPlayerCLR();
  void game.hub.sendMsgToServer(PSC.MLineInfo);
  void game.hub.sendMsgToServer(PSC.AbyssInfo);
  await game.pass(300);
}

test('each difficulty goes on where the player stands, and opens by the one below', async () => {
  await comeBack(609);
  await game.tap(shown('difficulties').children[1]!);
  await game.pass(100);
  expect(texts()).toContain('第2章尚未开放');
  const { MAbyss } = GameModel.inst;
  const { Simple, Ordinary, Hell } = AbyssType;
  const next = () => [Simple, Ordinary, Hell].map((type) => MAbyss.getNextPassedIdByType(type));
  expect(next()).toEqual([1000101, 2000201, 4000201]);
  expect(MAbyss.isOpenByLowPIdAndType(101, Simple)).toBe(PassStatus.Open);
  expect(MAbyss.isOpenByLowPIdAndType(101, Simple, true)).toBe(PassStatus.Near);
  expect(MAbyss.getPassIdStatus(201, Ordinary)).toBe(PassStatus.Locked);
  await win(609, 1000202, 0, 0, 0);
  expect(next()).toEqual([1000203, 2000201, 4000201]);
  expect([201, 202, 203].map((low) => MAbyss.getPassIdStatus(low, Ordinary))).toEqual([
    PassStatus.Open,
    PassStatus.Near,
    PassStatus.Locked,
  ]);
  expect(MAbyss.getCanShowChapterIdsInLow()).toEqual([1, 2]);
  expect(MAbyss.isPassAllEndByLowPId(107)).toBe(true);
  expect(MAbyss.isPassAllEndByLowPId(201)).toBe(false);
  // After the last pass of all the last chapter stays.
  await win(1209, 1000807, 2000807, 3000807, 4000807);
  expect(next()).toEqual([1000801, 2000801, 4000801]);
  expect(MAbyss.getDefaultShowType()).toBe(AbyssType.Difficult);
});

test('the ways between chapters and difficulties', async () => {
  await comeBack(609, [1000202, 0, 0, 0]);
  expect(texts()).toContain('2-3');
  await game.tap('chapter');
  await game.pass(1000);
  expect(game.top()).toBe('ChapterStoryEntity');
  await game.tap('chapter1');
  await game.pass(2000);
  expect(game.top()).toBe('AbyssMainEntity');
  expect(texts()).toContain('1-3');
  await game.tap('progress');
  await game.pass(1000);
  await game.tap('difficulty2');
  await game.pass(2000);
  expect(GameModel.inst.MAbyss.getShowType()).toBe(AbyssType.Ordinary);
  expect(texts()).toContain('2-3');
  await game.tap('next');
  await game.pass(1000);
  expect(game.top()).toBe('AbyssPassInfoEntity');
  await game.tap(shown('ndListItem1/btnYellow'));
  await game.pass(1000);
  await game.tap('btItemFight');
  await game.pass(3000);
  expect([game.top(), GameModel.inst.MAbyss.getAttackPassId()]).toEqual(['DuelView', 2000201]);
});

test('the server lets nobody in without a ticket, into closed difficulties or past a pass', async () => {
  await comeBack(409, [1000202, 0, 0, 0]);
  const ask = async (passId: number) => {
    const reply = game.hub.sendMsgToServer(PSC.AbyssComp, { passId, adv: false });
    await game.pass(300);
    return (await reply).code;
  };
  expect(await ask(1000204)).not.toBe(0);
  expect(await ask(2000201)).not.toBe(0);
  loseTickets();
  expect(await ask(1000203)).not.toBe(0);
});

test('a board that was left waits for the player, who has paid for it', async () => {
  await comeBack(309);
  let hasPrice = false;
  const enter = async (): Promise<void> => {
    await game.tap('pointLevel1000101');
    await game.pass(1000);
    hasPrice = shown('btItemFight/itemSp').active;
    await game.tap('btItemFight');
    await game.pass(3000);
    expect(game.top()).toBe('DuelView');
  };
  await enter();
  expect(hasPrice).toBe(true);
  const { seed } = boardNow()!.param!;
  await game.tap(boardNow()!.view.uiXiaoBtnNode!.btnClose.node);
  await game.pass(3000);
  loseTickets();
  await enter();
  expect(boardNow()!.param!.seed).toEqual(seed);
  expect([ticketsHeld(), hasPrice]).toEqual([0, false]);
});
