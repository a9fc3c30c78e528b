import { expect, test } from 'vitest';
import { Utils } from '../src/framework/common/Utils';
import type { GuideFingerEntity } from '../src/guide/screens/GuideFingerEntity';
import { GuideMgr } from '../src/guide/GuideMgr';
import { scenes } from '../src/engine';
import { boardNow, playBoard } from './board';
import { type Game, isShown, play, texts } from './play';
import { shown } from './screen';
import { rowOf, lessons } from '../content/lessons';

const paths = (): string[] => {
  const found: string[] = [];
  const visit = (node: any): void => { if (!node.active) return; if (node.name.startsWith('guide')) found.push(node.name); node.children.forEach(visit); };
  if (scenes.running) visit(scenes.running);
  return found;
};

test('x', async () => {
  const game = await play({ isLed: true });
  await game.login('ann');
  const player = () => game.net.server.players.get(10001)!.data;
  for (let i = 0; i < 400; i++) {
    await game.pass(500);
    if (!paths().includes('guideFinger')) {
      if (boardNow()) { await playBoard(); continue; }
      if (isShown('leftBt')) { await game.tap('leftBt'); continue; }
      if (i % 10 === 9) console.log(i, game.top(), paths(), JSON.stringify(player().guide), player().role.mlineId);
      continue;
    }
    const fingers = game.hub.netLoad!.parent!.parent!.children!.flatMap((l) => l.children ?? []).filter((e) => e.csSign === 'GuideFingerEntity') as unknown as GuideFingerEntity[];
    const target = fingers[0]!.param.targetNode!;
    console.log(i, game.top(), fingers.length, Utils.getNodePath(target).replace(/^.*ST_Default\//,''), texts().slice(-3).join('|'), player().role.mlineId);
    await game.tap(target);
  }
});
