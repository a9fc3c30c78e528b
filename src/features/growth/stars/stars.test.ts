import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gain } from '../../../../server/items/bag';
import { addHero, heroes } from '../../../../server/features/heroes/heroes';
import type { Player } from '../../../../server/Player';
import { type Game, isShown, play, shown, texts } from '../../../../tests/play';
import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import { Hero } from '../../../items/builders';
import { AssetComp16 } from '../../../items/AssetComp16';
import { AssetComp17 } from '../../../items/AssetComp17';

let game: Game;
let player: Player;
const error = vi.spyOn(console, 'error');

/** A legend with four stars; those who can go for him, and one soul. */
beforeEach(async () => {
  game = await play();
  await game.login('ann');
  player = game.player;
  Object.assign(player.data.role, { mlineId: 305, level: 30 });
  error.mockClear();
});
afterEach(() => expect(error.mock.calls).toEqual([]));

const join = (id: number, star: number): number => addHero(player, id, star).eid;
const starOf = (eid: number) => heroes.get(player, eid)?.star;

async function start(sysId: number, param?: unknown): Promise<void> {
  await game.load();
  await game.enter();
  void game.hub.sendMsgToCreater(sysId, param);
  await game.pass(1000);
}
async function tap(...targets: string[]): Promise<void> {
  for (const target of targets) {
    await game.tap(target);
    await game.pass(400);
  }
}
const useOf = (eid: number) =>
  shown(`candidate${eid}`)
    .findComponents(AssetComp17)
    .find(({ node }) => node.active)?.state.CurState;

test('a hero rises: target and material are tapped, then the price is confirmed', async () => {
  const [target, first, second, third] = [join(4, 40), join(2, 30), join(2, 30), join(8, 30)];
  gain(player, [[ASSET.heroSoul, 23, 1]]);
  await start(SysDefine.S16);
  expect(texts()).toContain('选择要升星的英雄');
  await tap('up');
  expect(texts()).toContain('请先选择要升星的英雄');
  await tap(`candidate${target}`);
  expect([target, first, third].map(useOf)).toEqual([3, 2, 0]);
  // Two countrymen with three stars; one of another people does not fit.
  await tap(`candidate${third}`);
  expect(texts()).toContain('需要相同阵营的英雄');
  await tap(`candidate${first}`, 'up');
  expect(texts().join()).toContain('灰色位置还缺英雄');
  await tap(`candidate${second}`);
  expect([first, second, third].map(useOf)).toEqual([3, 3, 0]);
  // A second tap takes back, in the list as in the places; the target takes all with him.
  await tap(`candidate${first}`);
  expect(useOf(first)).toBe(2);
  await tap(`candidate${first}`, `candidate${target}`);
  expect(texts()).toContain('选择要升星的英雄');
  await tap(`candidate${target}`, `candidate${first}`, `candidate${second}`, 'material');
  expect([first, second].map(useOf)).toEqual([3, 2]);
  await tap(`candidate${second}`);
  // Another people shows other heroes and keeps the choice.
  await tap('兽族');
  expect(isShown(`candidate${first}`)).toBe(false);
  await tap('up');
  expect(game.top()).toBe('HeroStarUpInfoEntity');
  expect(texts()).toEqual(expect.arrayContaining(['等级上限', '70', '75', '将会消耗']));
  await tap('confirm');
  await game.pass(1000);
  expect([game.top(), starOf(target), starOf(first)]).toEqual(['HeroStarUpSuccessEntity', 45, undefined]);
  expect(isShown('toWeapon')).toBe(false);
});

test('who goes for another although he fights is named first, beside a legend who goes, too', async () => {
  const [target, fighter, legend] = [join(2, 30), join(2, 30), join(4, 30)];
  player.data.teams[0]!.team = [fighter, 0, 0];
  await start(SysDefine.S16);
  await tap(`candidate${target}`, `candidate${fighter}`, `candidate${legend}`);
  // Hasty fingers are asked once.
  await Promise.all([game.tap('up'), game.tap('up')]);
  await game.pass(400);
  expect(texts().filter((text) => /上阵英雄.*\n.*传说英雄/.test(text))).toHaveLength(1);
  await tap('confirm');
  expect(game.top()).toBe('HeroStarUpInfoEntity');
});

test('several rise at once, each with material of his own', async () => {
  const eids = Array.from({ length: 6 }, () => join(2, 20));
  await start(SysDefine.S16);
  await tap('upAll');
  expect(game.top()).toBe('HeroStarUpMulEntity');
  expect(texts()).toEqual(expect.arrayContaining(['已选择', '2', '8']));
  await tap('confirm');
  await game.pass(1000);
  expect([game.top(), eids.map(starOf).filter(Boolean)]).toEqual(['RewardViewEntity', [30, 30]]);
});

test.each([
  ['legend', 4, 30, '传说英雄'],
  ['last of a family', 3, 20, '只有这一位'],
])('together, too, no %s goes unasked', async (_, family, star, words) => {
  const [, , other] = [join(2, star), join(2, star), join(family, star)];
  await start(SysDefine.S16);
  await tap('upAll', 'confirm');
  expect([game.top(), texts().some((text) => text.includes(words))]).toEqual(['DialogEntity', true]);
  await tap('cancel');
  expect([game.top(), starOf(other)]).toEqual(['HeroStarUpMulEntity', star]);
});

test('on the small cards heads stay inside their frames', async () => {
  const eid = join(4, 40);
  await start(SysDefine.S16);
  const card = shown(`candidate${eid}`);
  const [head] = card.findComponents(AssetComp16);
  expect(head!.spLoader.node.worldBounds.width / card.worldBounds.width).toBeCloseTo(92 / 116);
});

test('his page leads to the stars from the pass on that opens them', async () => {
  const [target] = [join(4, 30), join(4, 30), join(2, 30)];
  const ways: boolean[][] = [];
  for (const mlineId of [202, 203]) {
    player.data.role.mlineId = mlineId;
    await start(SysDefine.S2);
    void game.hub.sendMsgToCreater(SysDefine.HeroInfo, {
      heros: [Hero.genDetailWithEid(target!)],
      index: 0,
    });
    await game.pass(1000);
    ways.push([isShown('canStarUp'), texts().includes('升星')]);
  }
  expect(ways).toEqual([
    [false, false],
    [true, true],
  ]);
});

test('on his page a hero gets material place by place', async () => {
  const [target, twin, other, spare] = [join(4, 30), join(4, 30), join(2, 30), join(2, 30)];
  await start(SysDefine.S2);
  void game.hub.sendMsgToCreater(SysDefine.HeroInfoStarUp, {
    heros: [Hero.genDetailWithEid(target)],
    index: 0,
  });
  await game.pass(1000);
  expect(texts()).toEqual(expect.arrayContaining(['等级上限', '70']));
  const pits = () => shown('pits').children.filter(({ active }) => active);
  await game.tap(pits()[0]!);
  await game.pass(500);
  // He himself and countrymen of another kind are not offered.
  expect([target, twin, other].map((eid) => isShown(`candidate${eid}`))).toEqual([false, true, false]);
  await tap(`candidate${twin}`, 'sure');
  await game.tap(pits()[1]!);
  await game.pass(500);
  // The twin lies in the other place already.
  expect([twin, other, spare].map((eid) => isShown(`candidate${eid}`))).toEqual([false, true, true]);
  await tap(`candidate${other}`, 'sure');
  expect(pits().map((pit) => pit.find('cm_btn_jia')!.active)).toEqual([false, false]);
  await tap('starUp', 'confirm');
  await game.pass(1000);
  expect([game.top(), starOf(target)]).toEqual(['HeroStarUpSuccessEntity', 40]);
  // Legends with four stars can carry weapons.
  await tap('toWeapon');
  expect([game.top(), starOf(spare)]).toEqual(['HeroInfoEntity', 30]);
});
