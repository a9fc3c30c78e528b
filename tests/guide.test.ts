import { expect, test } from 'vitest';
import { clock } from '../src/engine';
import { PSC } from '../src/base/PSC';
import { Utils } from '../src/framework/common/Utils';
import { boardNow, playBoard } from './board';
import { tappable } from './screen';
import { type Game, isShown, play, texts } from './play';

const fingers = (game: Game) => game.hub.netLoad!.parent!.parent!.children!.flatMap((l) => l.children ?? []).filter((e) => e.csSign === 'GuideFingerEntity' && e.active) as any[];

test('x', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const player = () => game.net.server.players.get(10001)!.data;
  let idle = 0; let stuck = 0;
  const log: string[] = [];
  for (let i = 0; i < 1500 && player().role.mlineId < 202; i++) {
    await game.pass(300);
    const [finger, ...others] = fingers(game);
    if (others.length) log.push('TWO HANDS');
    if (finger) {
      idle = 0;
      const target = finger.param.targetNode;
      log.push(`${i} ${player().role.mlineId} ${game.top()} ${Utils.getNodePath(target).replace(/^.*ST_Default\//, '')} ${texts().slice(-3).join('|')}`);
      await game.tap(target);
      continue;
    }
    if (texts().includes('步数用完')) { await game.tap('btn'); continue; }
    if (isShown('leftBt')) { if (stuck++ === 5) log.push('STUCK ' + tappable().map((n) => Utils.getNodePath(n)).join('\n')); await game.tap('leftBt'); continue; }
    if ((boardNow()?.xcontrol.step ?? 0) > 0) { await game.pass(3000); await playBoard(); continue; }
    if (game.top() === 'DuelView') { await game.pass(1000); continue; }
    if (idle++ < 8) continue;
    const { mlineId } = player().role;
    if (game.screens().length > 1) { log.push(`close ${game.top()}`); await game.tap(isShown('close') ? 'close' : 'confirm'); continue; }
    if (game.top() === 'MLineMainEntity') { log.push(`fight ${mlineId}`); await game.tap(`pointLevel${mlineId === 109 ? 201 : mlineId + 1}`); await game.pass(1000); if (isShown('btFight')) await game.tap('btFight'); await game.pass(3000); idle = 0; continue; }
    if (isShown('btnMLine')) { log.push('btnMLine'); await game.tap('btnMLine'); }
  }
  console.log(log.join('\n'), JSON.stringify(player().guide), game.top(), texts());
});
