import { expect, test, vi } from 'vitest';
import { arrive, comeBack, game, isShown, loadSlowly, open, player, tap } from '../../../tests/ann';
import { rewardOf } from '../../../server/items/bag';
import { ASSET } from '../../base/ASSET';
import { DAY_S } from '../../base/durations';
import type { Asset } from '../../base/tables';
import { SysDefine } from '../../base/SysDefine';
import { frames, touches } from '../../engine';
import { NodeFiles } from '../../engine/bundles/NodeFiles';
import { Global } from '../../framework/hub/Global';
import type { RewardViewEntity } from '../../ui/common/RewardViewEntity';
import { ScreenShotTool } from '../../ui/systems/ScreenShotTool';

test('a reward that loads slowly appears after the new hero, and its background is taken without the hero', async () => {
  await arrive({ mlineId: 106 });
  await open(SysDefine.S3);
  const shoot = ScreenShotTool.screenShot.bind(ScreenShotTool);
  const seen: boolean[] = [];
  vi.spyOn(ScreenShotTool, 'screenShot').mockImplementation((...how) => {
    // The screenshot shows the next frame.
    frames.afterUpdate(() => seen.push(isShown('heroShow')));
    return shoot(...how);
  });
  loadSlowly(900, 'eward');
  for (const finger of ['start', 'end'] as const) touches[finger](1, { x: 5, y: 5 });
  Global.showRewardServeView([rewardOf([ASSET.coin, 1])]);
  await game.pass(500);
  Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  await game.pass(1500);
  expect([isShown('heroShow'), isShown('rewardView')]).toEqual([true, false]);
  await tap('confirm');
  await game.pass(1000);
  expect(isShown('rewardView')).toBe(true);
  expect(seen).toEqual([false]);
});

const reward = (...item: Asset): void => Global.showRewardServeView([rewardOf(item)]);
/** The amount of the reward on top of all screens; undefined if another screen is on top. */
function amountShown(): number | undefined {
  const top = game.screens().findLast(({ node }) => node?.activeInHierarchy);
  return (top as RewardViewEntity | undefined)?.param?.rewards?.[0]?.num;
}

test.each([
  ['appears', 'heroShow'],
  ['is given up', 'rewardView'],
])('a reward waits until the page of a new hero, which loads more slowly, %s', async (end, next) => {
  await arrive({ mlineId: 106 });
  loadSlowly(900, 'getHeroShow');
  Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  const page = game.screens().at(-1)!;
  reward(ASSET.coin, 1);
  const shownNow = () => ['heroShow', 'rewardView'].filter(isShown);
  await game.pass(500);
  expect(shownNow()).toEqual([]);
  if (end === 'is given up') page.dispose();
  await game.pass(1000);
  expect(shownNow()).toEqual([next]);
});

test('a reward that comes right after a new hero does not keep taps off the one below', async () => {
  await arrive({ mlineId: 106 });
  reward(ASSET.coin, 1);
  await game.pass(1000);
  await open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  await game.tap('confirm');
  reward(ASSET.coin, 2);
  await game.pass(500);
  expect(amountShown()).toBe(1);
  await tap('confirm');
  expect(amountShown()).toBe(2);
});

test.each([
  ['a new hero', () => Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 }), 'story'],
  ['a hero among rewards', () => reward(ASSET.hero, 4, 1), 'assetItem'],
])('on the page of a hero that was opened from %s, new rewards appear at once', async (_, show, way) => {
  await arrive({ mlineId: 106 });
  show();
  await game.pass(1500);
  await tap(way);
  expect(game.top()).toBe('LibInfoEntity');
  reward(ASSET.coin, 1);
  await game.pass(1000);
  expect(isShown('rewardView')).toBe(true);
  await tap('confirm');
  expect(game.top()).toBe('LibInfoEntity');
});

test('after a look at a hero among rewards, the same rewards return, then those that came later', async () => {
  await arrive({ mlineId: 106 });
  reward(ASSET.hero, 4, 1);
  for (const amount of [5, 6]) reward(ASSET.coin, amount);
  await game.pass(1500);
  await tap('assetItem');
  reward(ASSET.coin, 7);
  await game.pass(1000);
  const amounts: unknown[] = [];
  const close = async (): Promise<void> => {
    amounts.push(amountShown());
    await tap('confirm');
  };
  await close();
  await tap('close');
  while (isShown('rewardView')) await close();
  expect(amounts).toEqual([7, 1, 5, 6]);
});

test('a reward below another screen does not hold back new rewards', async () => {
  await arrive({ mlineId: 106 });
  reward(ASSET.coin, 1);
  await open(SysDefine.S7);
  expect(isShown('rewardView')).toBe(false);
  reward(ASSET.coin, 2);
  await game.pass(1000);
  expect(isShown('rewardView')).toBe(true);
});

test('a slowly loading reward appears after the idle rewards and holds none of them back', async () => {
  await arrive({ mlineId: 1208, level: 60 }, () => void (player().data.campaign.hookTime -= DAY_S));
  loadSlowly(2000, 'eward');
  reward(ASSET.coin, 1);
  await tap('confirm');
  expect(game.top()).toBe('HangUpEntity');
  await game.until(() => isShown('rewardView'), 20);
  await tap('diamonds');
  await game.pass(2000);
  expect(amountShown()).toBeGreaterThan(1);
  await tap('confirm');
  expect(game.top()).toBe('HangUpEntity');
  await tap('close');
  await game.pass(500);
  await tap('confirm');
  expect(game.top()).toBe('MLineMainEntity');
});

test('a reward waits until the new hero is closed, even if another screen has opened in between', async () => {
  await arrive({ mlineId: 106 });
  reward(ASSET.coin, 1);
  await game.pass(1000);
  loadSlowly(400, 'ui.bag');
  Global.open(SysDefine.S7);
  Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  await game.pass(3000);
  reward(ASSET.coin, 2);
  await game.pass(1000);
  expect([isShown('heroShow'), isShown('rewardView')]).toEqual([true, false]);
  await tap('confirm');
  expect([isShown('heroShow'), isShown('rewardView')]).toEqual([false, true]);
});

test('rewards that loaded below another screen appear in order when it closes, before later ones', async () => {
  await arrive({ mlineId: 106 });
  await open(SysDefine.S7);
  await tap('close');
  loadSlowly(600);
  Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  for (const amount of [1, 2, 3]) reward(ASSET.coin, amount);
  Global.open(SysDefine.S7);
  await game.pass(5000);
  expect(game.top()).toBe('BagEntity');
  await tap('close');
  reward(ASSET.coin, 4);
  await game.pass(1000);
  const seen: unknown[] = [];
  for (; isShown('confirm'); await tap('confirm')) seen.push(amountShown());
  expect(seen).toEqual([undefined, 1, 2, 3, 4]);
});

test('the result of a blessing goes on if the page of a new hero cannot be loaded', async () => {
  await arrive({ mlineId: 106 });
  const { text } = NodeFiles.prototype;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(NodeFiles.prototype, 'text').mockImplementation(async function (this: NodeFiles, address) {
    if (address.includes('getHeroShow')) throw new Error('offline');
    return text.call(this, address);
  });
  const hero = { ...rewardOf([ASSET.hero, 40, 1]), param: 50 };
  await open(SysDefine.RecruitResultEntity, { sysId: SysDefine.S17, rcid: 1, reward: [hero] });
  await game.pass(2000);
  expect(isShown('back')).toBe(true);
});

test('a new hero whose page was still loading at a restart holds back no reward in the next game', async () => {
  await arrive({ mlineId: 106 });
  loadSlowly(5000, 'getHeroShow');
  Global.open(SysDefine.GetHeroShow, { hid: 4, star: 30 });
  await game.pass(500);
  await comeBack();
  reward(ASSET.coin, 1);
  await game.pass(1000);
  expect(amountShown()).toBe(1);
});
