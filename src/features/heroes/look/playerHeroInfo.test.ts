import { expect, test } from 'vitest';
import { play, shown } from '../../../../tests/ann';
import { SysDefine } from '../../../base/SysDefine';
import { genHeroBriefInfo } from '../../../items/genHeroBriefInfo';
import { PlayerHeroInfoUI } from './PlayerHeroInfoUI';

test('the page of a fighter who is no hero stays empty, and taps on its slots do nothing', async () => {
  const game = await play();
  await game.login('ann');
  await game.load();
  await game.enter();
  // A battle opens the screen like this for a fighter who has joined later.
  const heros = [genHeroBriefInfo(1, 4, 60, 50)];
  void game.hub.sendMsgToCreater(SysDefine.PlayerHeroInfo, { pid: 10001, heros, hIndex: 1 });
  await game.pass(1000);
  const view = shown('playerHeroInfo').getComponent(PlayerHeroInfoUI)!;
  for (const slot of [view.nodeArtifact, ...view.slots]) await game.tap(slot);
  expect(game.top()).toBe('PlayerHeroInfoEntity');
});
