import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Game, isShown, play, shown, texts } from '../../../tests/play';
import { pointOf } from '../../../tests/screen';
import { rowsOf } from '../../../server/tables';
import { TestClient, testServer } from '../../../server/testing';
import { gain } from '../../../server/items/bag';
import { drawHero } from '../../../server/features/recruit/recruit';
import { memberOf } from '../../../content/cast';
import { Button, clock, frames, touches } from '../../engine';
import { ChickenGiftHelper } from '../activities/ChickenGiftHelper';
import { ASSET } from '../../base/ASSET';
import { ATYPE } from '../../base/ATYPE';
import { Deed } from '../../base/Deed';
import { HeroQuality } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import { Global } from '../../framework/hub/Global';
import { genAssetInfo } from '../../items/AssetHelper';
import { CostItemComp } from '../../items/CostItemComp';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import { RecruitSelectedItem } from './RecruitSelectedItem';

const error = vi.spyOn(console, 'error');

async function recruiting(...assets: number[][]): Promise<Game> {
  const game = await play();
  await game.login('ann');
  const player = game.player;
  Object.assign(player.data.role, { mlineId: 205, level: 10 });
  gain(player, assets);
  await game.load();
  await game.enter();
  error.mockClear();
  void game.hub.sendMsgToCreater(SysDefine.S18);
  await game.pass(800);
  return game;
}

const held = (subId: number): number => GameModel.inst.MMBag.getNumByStandardArray([ASSET.zhs, subId, 0]);

beforeEach(() => error.mockClear());
afterEach(() => expect(error.mock.calls).toEqual([]));

test('ten heroes answer one call, also to an impatient player', async () => {
  const game = await recruiting([ASSET.zhs, 2, 25]);
  expect(game.top()).toBe('RecruitMainEntity');
  const before = GameModel.inst.MHero.getAllHeroCount();
  const button = shown('ten/face').getComponent(Button)!;
  button.click();
  button.click();
  await game.pass(3000);
  expect(game.top()).toBe('RecruitNewResultEntity');
  expect([GameModel.inst.MHero.getAllHeroCount() - before, held(2)]).toEqual([10, 15]);
  expect(isShown('again')).toBe(false);
  await game.tap('skip');
  await game.pass(1500);
  await game.greetHeroes();
  await game.tap('again/face');
  await game.pass(12_000);
  await game.greetHeroes();
  expect([GameModel.inst.MHero.getAllHeroCount() - before, held(2)]).toEqual([20, 5]);
  await game.tap('back');
  await game.pass(500);
  expect(game.top()).toBe('RecruitMainEntity');
  expect(texts()).toContain('今日召唤 20/500');
  expect(shown('score')).toBeTruthy();
  expect(texts()).toContain('20/100');
});

test('the first legend of a family makes an entrance, when the cards have turned', async () => {
  const game = await recruiting([ASSET.zhs, 2, 1]);
  const player = game.player;
  player.data.recruit.hasDrawn = true;
  player.data.recruit.pools[20] = { count: 19, freeUsed: 0, freeNext: 0, score: 19, unlucky: 19 };
  await game.tap('one/face');
  await game.pass(1500);
  expect(game.top()).toBe('RecruitNewResultEntity');
  await game.pass(7000);
  expect(game.top()).toBe('GetHeroShowEntity');
});

test('a draw whose answer gets lost is paid once, and its heroes are shown after all', async () => {
  const game = await recruiting([ASSET.zhs, 2, 25]);
  const before = GameModel.inst.MHero.getAllHeroCount();
  game.net.toClient = (id) => {
    if (id !== PSC.recruitHero) return [0];
    game.net.toClient = () => [0];
    game.net.cut();
    return [];
  };
  await game.tap('ten/face');
  await game.pass(20_000);
  await game.greetHeroes();
  expect(game.top()).toBe('RecruitNewResultEntity');
  expect([GameModel.inst.MHero.getAllHeroCount() - before, held(2)]).toEqual([10, 15]);
});

test('weak heroes become essence where the player lets them', async () => {
  const game = await recruiting([ASSET.zhs, 1, 30]);
  await game.tap(shown('tabs').children[1]!);
  const essence = () => GameModel.inst.MMBag.getNumByStandardArray([ASSET.yh, 0]);
  const draw = async () => {
    const [heroes, before] = [GameModel.inst.MHero.getAllHeroCount(), essence()];
    await game.tap('ten/face');
    await game.pass(14_000);
    for (; game.top() === 'RewardViewEntity'; await game.pass(500)) await game.tap('banner');
    const marked = texts().filter((text) => text === '已分解').length;
    // A new hero may still stand before it.
    await game.press('back');
    await game.pass(500);
    return [GameModel.inst.MHero.getAllHeroCount() - heroes, essence() - before, marked];
  };
  const [kept, gained, marked] = await draw();
  expect(kept).toBeLessThan(10);
  expect(marked).toBe(10 - kept!);
  expect(gained).toBeGreaterThan(0);
  await game.tap('actions/resolve');
  expect(await draw()).toEqual([10, 0, 0]);
});

test('heroes whose answer comes behind a reward are shown as soon as it is gone', async () => {
  const game = await recruiting([ASSET.zhs, 1, 1]);
  await game.tap(shown('tabs').children[1]!);
  game.net.toClient = () => [1000];
  await game.tap('one/face');
  await game.until(() => isShown('again'));
  await game.tap('again');
  await game.pass(500);
  void Global.showRewardView([genAssetInfo(ASSET.coin, 0, 100)]);
  await game.pass(2000);
  expect([game.top(), GameModel.inst.MRecruit.getRecruitData(10)!.count]).toEqual(['RewardViewEntity', 2]);
  await game.tap('banner');
  await game.pass(1000);
  expect(game.top()).toBe('RecruitNewResultEntity');
});

test('the chick brings what a draw has given besides, the latest first', async () => {
  const game = await recruiting([ASSET.zhs, 2, 10]);
  await game.hub.sendMsgToServer(PSC.Cmdline, { text: `activity ${ATYPE.ChickenGift}` });
  const gift = (subId: number) => ({ proId: ASSET.item, subId, num: 1 });
  expect([1, 2].map((subId) => ChickenGiftHelper.isRewardType({ proId: ASSET.egg, subId }))).toEqual([
    true,
    false,
  ]);
  for (const adds of [[gift(18), gift(19)], [gift(23)]]) game.player.push(PSC.chickenGift, { adds });
  const opened = vi.spyOn(game.hub, 'sendMsgToCreater');
  await game.tap('one/face');
  await game.pass(8000);
  expect(game.top()).toBe('ChickenGiftRewardEntity');
  const [, param] = opened.mock.calls.find(([sysId]) => sysId === SysDefine.ChickenGiftReward)!;
  const { rewards } = param as { rewards: AssetInfo[] };
  expect(rewards.slice(-3).map(({ subId }) => subId)).toEqual([23, 18, 19]);
  await game.tap('confirm');
  await game.pass(500);
  expect(game.top()).toBe('RecruitNewResultEntity');
  // A single gift leaves room beside it, where a tap closes as well.
  void game.hub.sendMsgToCreater(SysDefine.ChickenGiftReward, { rewards: rewards.slice(0, 1) });
  await game.pass(5000);
  expect(game.top()).toBe('ChickenGiftRewardEntity');
  const { x, y } = pointOf('taken');
  touches.start(1, { x: x - 250, y });
  touches.end(1, { x: x - 250, y });
  await game.pass(500);
  expect(game.top()).toBe('RecruitNewResultEntity');
});

test('three times ten heroes come by themselves', async () => {
  const game = await recruiting([ASSET.zhs, 2, 35]);
  game.player.data.vip.exp = 1_000_000;
  await game.load();
  await game.enter();
  void game.hub.sendMsgToCreater(SysDefine.S18);
  await game.pass(800);
  const before = GameModel.inst.MHero.getAllHeroCount();
  await game.tap('continuous');
  await game.tap('ten/face');
  await game.pass(800);
  await game.tap('start');
  await game.tap('max');
  expect(texts()).toEqual(expect.arrayContaining(['请选择召唤次数', '3/3', '5/30']));
  await game.tap('start');
  await game.pass(6000);
  expect(texts()).toContain('连续召唤 3/3');
  expect([GameModel.inst.MHero.getAllHeroCount() - before, held(2)]).toEqual([30, 5]);
});

test('the free hero of the normal pool needs no ticket, the next one waits', async () => {
  const game = await recruiting();
  await game.tap(shown('tabs').children[1]!);
  await game.pass(200);
  expect(texts()).toContain('免费召唤');
  await game.tap('one/face');
  await game.pass(6000);
  await game.tap('back');
  await game.pass(2000);
  expect(texts()).not.toContain('免费召唤');
  expect(texts().some((text) => /^免费 03:59:\d\d$/.test(text))).toBe(true);
  frames.rate = 1;
  await game.pass(4 * 3_600_000);
  expect(texts()).toContain('免费召唤');
  // What a day allows is used up: the next one brings more.
  const { pools } = game.player.data.recruit;
  const [now, midnight] = [
    GameModel.inst.MGlobal.getSecondsTime(),
    GameModel.inst.MGlobal.zeroTime! + 86_400,
  ];
  Object.assign(pools[10]!, { freeUsed: 9, freeNext: midnight });
  void GameModel.inst.MRecruit.sendReq();
  await game.pass(1000);
  expect(texts()).not.toContain('免费召唤');
  await game.pass((midnight - now + 10) * 1000);
  frames.rate = 60;
  expect(texts()).toContain('免费召唤');
});

test('a free draw that comes with midnight is there on the open screen', async () => {
  const midnight = Date.UTC(2026, 5, 1, 16);
  clock.wallStart += midnight - 3_600_000 - clock.wallTime;
  const game = await recruiting([ASSET.zhs, 1, 5]);
  await game.tap(shown('tabs').children[1]!);
  await game.tap('one/face');
  await game.pass(6000);
  await game.tap('back');
  await game.pass(500);
  expect(texts()).not.toContain('免费召唤');
  clock.wallStart += midnight - clock.wallTime - 3000;
  await game.pass(8000);
  expect(texts()).toContain('免费召唤');
  await game.tap('one/face');
  await game.pass(6000);
  expect(held(1)).toBe(5);
});

test.each([
  [10, [55, 41, 4]],
  [30, [60, 39, 1]],
  // every 20th draw without a legend brings one
  [20, [0, 74.9, 25.1]],
  [2, [0, 80, 20]],
])('pool %i keeps its chances over many draws', (rcid, chances) => {
  const { server } = testServer();
  new TestClient(server).login('ann');
  const player = server.players.get(10001)!;
  let seed = 7;
  const random = () => (seed = (seed * 48271) % 2147483647) / 2147483647;
  const counts = [0, 0, 0];
  const dice = Object.assign(Object.create(server) as typeof server, { random });
  for (let i = 0; i < 100_000; i++) counts[memberOf(drawHero(player, dice, rcid)).quality - 1]!++;
  counts.forEach((count, i) => expect(count / 1000).toBeCloseTo(chances[i]!, -0.3));
});

test('of the legends who come while a pair is chosen, half are one of the two', () => {
  const { server } = testServer();
  const client = new TestClient(server).login('ann');
  const player = server.players.get(10001)!;
  client.ask(PSC.Cmdline, { text: `activity ${ATYPE.ActRecruitUp} [1,2]` });
  const { aid } = player.data.activities.find(({ atype }) => atype === ATYPE.ActRecruitUp)!;
  client.ask(PSC.ActRecruitInfo, { aid });
  const pair = rowsOf(Ref.ActRecruitUp).get(1)!.heroId;
  let seed = 7;
  const random = () => (seed = (seed * 48271) % 2147483647) / 2147483647;
  const dice = Object.assign(Object.create(server) as typeof server, { random });
  const drawn = Array.from({ length: 40_000 }, () => drawHero(player, dice, 20));
  const legends = drawn.filter((family) => memberOf(family).quality === HeroQuality.Legend);
  expect(legends.filter((family) => pair.includes(family)).length / legends.length).toBeCloseTo(0.5, 1.5);
});

test('the server takes what a draw costs, and refuses what is not paid for', () => {
  const { server, clock } = testServer();
  const client = new TestClient(server).login('ann');
  const { player } = client;
  player.data.role.mlineId = 205;
  server.players.save(player);
  const draw = (body: object) =>
    client.ask(PSC.recruitHero, { rcid: 10, times: 1, free: 0, auto: 0, ...body });
  expect(draw({}).code).not.toBe(0);
  const first = draw({ free: 1 });
  expect(first.body).toMatchObject({ heroes: [{ subId: 6, param: 30 }], data: { count: 1, freeUsed: 1 } });
  expect(draw({ free: 1 }).code).not.toBe(0);
  clock.now += 4 * 3600_000;
  expect(draw({ free: 1 }).code).toBe(0);
  clock.now += 4 * 3600_000;
  expect(draw({ free: 1 }).code).not.toBe(0);
  expect(client.ask(PSC.recruitBuy, { rcid: 10, num: 5 }).code).toBe(0);
  expect(client.ask(PSC.recruitBuy, { rcid: 10, num: 1 }).code).not.toBe(0);
  expect(client.ask(PSC.recruitBuy, { rcid: 30, num: 1 }).code).not.toBe(0);
  expect(draw({}).code).toBe(0);
  expect(draw({ times: 10 }).code).not.toBe(0);
  expect(client.player.data.deeds[Deed.recruit]).toBe(3);
  expect(client.ask(PSC.recruitReward, { rcid: 20, score: 100 }).code).not.toBe(0);
  client.player.data.recruit.pools[20] = {
    count: 0,
    freeUsed: 0,
    freeNext: 0,
    score: 130,
    unlucky: 0,
  };
  expect(client.ask(PSC.recruitReward, { rcid: 20, score: 130 }).body).toMatchObject({
    data: { score: 30 },
    heroes: [{ proId: ASSET.hero, param: 50 }],
  });
});

test('while an activity runs, the player chooses whom the legend pool favours', async () => {
  const game = await recruiting();
  void game.hub.sendMsgToServer(PSC.Cmdline, { text: `activity ${ATYPE.ActRecruitUp} [1,2]` });
  await game.pass(500);
  void game.hub.sendMsgToCreater(SysDefine.S19);
  await game.pass(1000);
  expect(game.top()).toBe('LimitActHallEntity');
  expect(texts()).toContain('曜风');
  await game.tap('go');
  await game.pass(1000);
  const { MActRecruitUp } = GameModel.inst;
  const aid = MActRecruitUp.curAid;
  expect(MActRecruitUp.getRecruitUpId(aid)).toBe(1);
  await game.tap('banner/actBtnChoose');
  await game.pass(800);
  expect(game.top()).toBe('RecruitSelectedEntity');
  const cards = shown('view/content').findComponents(RecruitSelectedItem);
  expect(cards.map(({ checkBox }) => checkBox.CurState)).toEqual([0, 1]);
  const before = Number(cards[1]!.likeLb.text);
  await game.tap(cards[1]!.btnCheck.node);
  await game.tap(cards[1]!.btnLike.node);
  await game.pass(300);
  expect(MActRecruitUp.getRecruitUpSelectCfg(aid)!.heroId).toEqual([8, 16]);
  expect([cards[1]!.likeLb.text, MActRecruitUp.isSelfLikeStar(aid, 2)]).toEqual([`${before + 1}`, true]);
});

test('tickets that are missing can be bought, and the draw follows', async () => {
  const game = await recruiting([ASSET.diamond, 2000], [ASSET.zhs, 2, 3]);
  await game.tap('ten/face');
  await game.pass(600);
  expect(game.top()).toBe('MulBuySecEntity');
  expect(texts()).toContain('1750');
  await game.tap('buy');
  await game.pass(1500);
  expect([game.top(), held(2)]).toEqual(['RecruitNewResultEntity', 0]);
});

test('who can pay only some of the missing tickets reads it first, and sees what they are good for', async () => {
  const game = await recruiting();
  const [price] = shown('one').findComponents(CostItemComp);
  expect(price!.lbNum.color).toEqual(price!.lackColor);
  await game.tap('ten/face');
  await game.pass(600);
  expect(texts()).toContain('需要10个，现在只买得起2个');
  await game.tap('buy');
  await game.pass(1500);
  expect([held(2), price!.lbNum.color]).toEqual([2, price!.defColor]);
});

test('the tree of wishes leads to the blessings: a country is chosen, and its heroes answer', async () => {
  const game = await recruiting([ASSET.zhs, 4, 11]);
  game.player.data.role.mlineId = 909;
  await game.load();
  await game.enter();
  await game.pass(1000);
  error.mockClear();
  await game.tap('wishTree');
  await game.pass(1200);
  expect(game.top()).toBe('BlessTabMainEntity');
  expect(texts()).toContain('今日祈福 0/200');
  await game.tap(shown('countries').children[1]!);
  await game.pass(300);
  await game.tap('ten');
  await game.pass(9000);
  await game.greetHeroes();
  expect([game.top(), held(4)]).toEqual(['RecruitResultEntity', 1]);
  const countries = GameModel.inst.MHero.getAllHeros()
    .slice(-10)
    .map(({ id }) => memberOf(id).country);
  expect(new Set(countries)).toEqual(new Set([1]));
  await game.tap('back');
  await game.pass(500);
  expect(texts()).toContain('今日祈福 10/200');
});
