import { expect, test } from 'vitest';
import { arrive, command, open, player, rowOf, shown, tap, texts } from '../../../tests/ann';
import { SysDefine } from '../../base/SysDefine';

const savedTeam = (): number[] => player().data.teams[0]!.team;

test("the team editor stays at a changed team when the player wants to keep it but it can't be saved", async () => {
  await arrive({ mlineId: 405, level: 40 }, () => command('heroes 60'));
  await open(SysDefine.S65);
  const before = [...savedTeam()];
  const standing = (): number =>
    [0, 1, 2].filter((slot) => shown(`embattleItem${slot}/assetItem`).active).length;
  await tap(shown('embattleItem0/assetItem'), rowOf('embattleEdit', 1), 'confirm');
  expect(texts()).toContain('需要上阵3名英雄');
  expect([standing(), savedTeam()]).toEqual([2, before]);
});
