import { beforeEach, expect, test } from 'vitest';
import { gain } from '../../../../server/items/bag';
import { addHero, changeHero, heroes } from '../../../../server/features/heroes/heroes';
import { arrive, game, isShown, player, shown, tap, texts } from '../../../../tests/ann';
import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import { Label } from '../../../engine';
import { GameModel } from '../../../models/GameModel';

let eid: number;

/** On the page of a legend of level 20, who needs a breakthrough for the next level. */
beforeEach(async () => {
  await arrive({ mlineId: 305, level: 30 }, () => {
    ({ eid } = changeHero(player(), { ...addHero(player(), 4, 70), lv: 20 }));
    gain(player(), [
      [ASSET.coin, 10_000_000],
      [ASSET.hexp, 10_000_000],
      [ASSET.qhs, 200],
    ]);
  });
  await openPage();
});

async function openPage(): Promise<void> {
  void game.hub.sendMsgToCreater(SysDefine.S2);
  await game.pass(1000);
  await game.tap('assetItem4');
  await game.pass(1000);
}
const hero = () => heroes.get(player(), eid)!;

test("a hero's breakthrough costs its stones and shows what it has brought", async () => {
  // The hero has 200 of 300 breakthrough stones: the page shows where to get more.
  await game.tap('levelUp');
  await game.pass(500);
  expect([game.top(), hero().lv]).toEqual(['AccessTipEntity', 20]);
  await game.tap('close');
  await game.pass(500);
  gain(player(), [[ASSET.qhs, 150]]);
  await game.pass(500);
  expect(texts()).toContain('突破');
  await game.tap('levelUp');
  await game.pass(1000);
  expect(game.top()).toBe('HeroLvTopEntity');
  expect(texts()).toEqual(expect.arrayContaining(['技能提升', '20', '21', '/300']));
  await game.tap('confirm');
  await game.pass(1000);
  expect([game.top(), hero().lv]).toEqual(['HeroLvTopSuccessEntity', 21]);
  expect(texts()).toEqual(expect.arrayContaining(['等级', '20', '21', '战力']));
  // The stones are not open to this player.
  expect(isShown('toStones')).toBe(false);
});

test('the breakthrough after which a hero can wear stones leads to his page of stones, once stones are open', async () => {
  const rise = async (mlineId: number) => {
    await arrive({ mlineId, level: 30 }, () => {
      changeHero(player(), {
        ...addHero(player(), 4, 40),
        lv: GameModel.inst.MHeroStone.useStoneLevel() - 1,
      });
      for (const money of [ASSET.coin, ASSET.hexp, ASSET.qhs]) gain(player(), [[money, 50_000_000]]);
    });
    await openPage();
    await tap('levelUp');
    expect(game.top()).toBe('HeroLvTopEntity');
    await tap('confirm');
  };
  await rise(305);
  expect([game.top(), isShown('toStones')]).toEqual(['HeroLvTopSuccessEntity', false]);
  await rise(809);
  await tap('toStones');
  expect([game.top(), isShown('wearAll')]).toEqual(['HeroInfoEntity', true]);
});

test('a level gate stops a hero until eight heroes have its level, and its page shows how many do', async () => {
  changeHero(player(), { ...hero(), lv: 61 });
  for (let lv = 38; lv < 45; lv++) changeHero(player(), { ...addHero(player(), 8), lv });
  await game.pass(500);
  await game.tap('levelUp');
  await game.pass(500);
  expect(texts()).toContain('曜风升到62级之前，需要8名英雄达到40级。');
  await game.tap('confirm');
  await game.pass(500);
  expect(game.top()).toBe('HeroLvRewardEntity');
  expect(texts()).toEqual(expect.arrayContaining(['6', '8', '下一关卡', '61', '44', '40']));
  expect([isShown('current'), isShown('explain'), isShown('gateAhead')]).toEqual([false, false, true]);
  // A gate only raises the highest level, so the screen shows nothing else.
  const labels = shown('next')
    .findComponents(Label)
    .filter(({ node }) => node.activeInHierarchy);
  expect(labels.map(({ text }) => text)).toEqual([
    '8名英雄',
    '40',
    '级',
    '英雄可升到',
    '80',
    '级',
    '下一关卡',
  ]);
  await game.tap('close');
  await game.pass(500);
  for (const one of heroes.all(player()).filter(({ lv }) => lv === 38 || lv === 39))
    changeHero(player(), { ...one, lv: 40 });
  await game.pass(500);
  await game.tap('levelUp');
  await game.pass(1000);
  expect(hero().lv).toBe(62);
  await game.tap('gates');
  await game.pass(500);
  expect(texts()).toEqual(expect.arrayContaining(['当前关卡', '已有8名英雄达到40级，这道关卡已经打开。']));
  expect(texts(shown('next'))).toContain('100');
  expect(isShown('gateAhead')).toBe(false);
});
