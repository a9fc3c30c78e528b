import { test } from 'vitest';
import { play, texts } from './play';
import { SceneMgr } from '../src/framework/ecs/SceneMgr';
import { FakeMainEntity } from '../src/launcher/enter/FakeMainEntity';
test('x', async () => {
  const game = await play();
  await game.login('ann');
  const env = SceneMgr.inst.activeEnv!;
  const old = SceneMgr.inst.getUniqueEntity('FakeMainEntity')!;
  old.dispose();
  FakeMainEntity.prototype.onShowBefore = function () { env.entityMgr.addWaitTask(this, 'onShowBefore_after', new Promise((r) => setTimeout(r, 30))); };
  void env.addEntityToStage(FakeMainEntity, old.param, null, null, 0);
  for (let i = 0; i < 10; i++) { await game.pass(16); console.log(i, texts().slice(0, 4), SceneMgr.inst.getUniqueEntity('LoadingEntityBox')?.active); }
});
