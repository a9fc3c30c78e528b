import { beforeEach, expect, test, vi } from 'vitest';
import { arrive, game, isShown, player, texts } from '../../../tests/ann';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { HeroRecommendHelper } from './recommend/HeroRecommendHelper';

beforeEach(() => arrive({ mlineId: 412, level: 40 }));

test('the reward of a completed recommended team can be claimed once', async () => {
  // Every new player has the three heroes of the first team.
  vi.spyOn(GameModel.inst.MLib, 'getHightStar').mockImplementation((id) =>
    [9, 1, 13].includes(id) ? 10 : 0,
  );
  void game.hub.sendMsgToCreater(SysDefine.S108);
  await game.pass(1000);
  // The last stage opens and closes.
  const teams = [];
  for (let i = 0; i < 2; i++) {
    await game.tap('banner');
    await game.pass(300);
    teams.push(texts().includes('永夜宴会'));
  }
  expect(teams).toEqual([true, false]);
  const { wallet } = player().data;
  const before = wallet.diamond;
  GameModel.inst.MHeroRecommend.sendReward(1);
  GameModel.inst.MHeroRecommend.sendReward(2);
  await game.pass(1000);
  expect([
    wallet.diamond - before,
    HeroRecommendHelper.getRewardST(1),
    HeroRecommendHelper.getRewardST(2),
  ]).toEqual([50, 2, 0]);
  const dot = ViewTreeMgr.inst.redTree.getRedState(Red.keys['heroRecommendReward{0}'], 'redOpen');
  expect([dot, isShown('rewardView')]).toEqual([false, true]);
  GameModel.inst.MHeroRecommend.sendReward(1);
  await game.pass(300);
  expect([wallet.diamond - before, texts().includes('奖励已经领取过了')]).toEqual([50, true]);
});
