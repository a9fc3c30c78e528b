import { test } from 'vitest';
import { arrive, command, game, open, player, shown, texts, tap } from '../../../tests/ann';
import { SysDefine as S } from '../../base/SysDefine';
import { PSC } from '../../base/PSC';
import { ArmyJoinType } from '../../base/Define';

test('tour', async () => {
  await arrive({ mlineId: 1105, level: 70 }, async () => {
    for (const family of [1, 2, 3, 4, 5, 6]) await command(`hero ${family} 60 80`);
    player().data.wallet.diamond = 9000;
    await game.hub.sendMsgToServer(PSC.CreateArmy, { name: '云', joinType: ArmyJoinType.AUTO, joinLv: 1, flag: 1 });
  });
  await game.closeOffers();
  const out: string[] = [];
  for (const name of ['ArmyDonate','ArmyLog','ArmySetting','ArmyBoss','ArmyBossWeekReward','S9','S10','S11','MyInfo','MyInfoTabSetting','KeFu','AvatarSys','AvatarSysTabFrame','S57','S21','S22','S50','S23','S24','S34','S35','S52','S53','S54','S55'] as const) {
    const id = (S as never)[name] as number;
    if (id === undefined) { out.push(`${name}: no id`); continue; }
    const before = game.screens().length;
    try { await open(id); } catch (e) { out.push(`${name}: ${(e as Error).message}`); continue; }
    await game.pass(500);
    const top = game.screens().at(-1);
    out.push(`${name} ${game.top()} :: ${top && game.screens().length > before ? texts(top.node).join(' | ') : 'NOT OPENED ' + texts().slice(-2)}`);
    while (game.screens().length > 1) { game.screens().at(-1)!.dispose(); await game.pass(100); }
  }
  console.log(out.join('\n'));
}, 300000);
