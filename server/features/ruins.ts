import { ruinBoxes } from '../../content/tables/ruins';
import { ATYPE } from '../../src/base/ATYPE';
import { Deed } from '../../src/base/Deed';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { SysDefine } from '../../src/base/SysDefine';
import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import { eventSeeds } from '../../src/match3/rules/eventSeeds';
import { boxesBy, TOOLS } from '../../src/ruinExplorers/rules/diggers';
import type { GivenBoard } from '../boards';
import { advance } from '../deeds';
import { on, Refusal } from '../handlers';
import { playerPart } from '../Player';
import { Refused } from '../refusals';
import { hasReached } from '../systems';
import { parameter, rowsOf } from '../tables';
import { activityOf, runsActivity } from './activities';
import { gain, pay, timesOf } from './bag';
import { playMoves, startBoard } from './boardFights';

declare module '../Player' {
  interface PlayerData {
    /** The board that was paid for and is not over. Who leaves it has lost it. */
    ruins: { aid: number; board: GivenBoard } | null;
  }
}

playerPart('ruins', () => null);
runsActivity(ATYPE.Mysterious);

on(PSC.MysteriousEnter, (player, { aid }, server) => {
  const activity = activityOf(player, ATYPE.Mysterious, aid);
  if (!activity) throw new Refusal(Refused.invalid);
  if (!hasReached(player, SysDefine.S95)) throw new Refusal(Refused.early);
  pay(player, parameter(TOOLS));
  const board = startBoard(player, server, BattleStyle.ruinExplorers, activity.act, eventSeeds(aid));
  player.data.ruins = { aid, board };
});

/** The event may end while the player digs: he has paid. */
on(PSC.MysteriousXiao, (player, { aid, xiao }, server) => {
  const { ruins } = player.data;
  if (ruins?.aid !== aid) throw new Refusal(Refused.invalid);
  const diggers = rowsOf(Ref.Mysterious, 'act').get(ruins.board.level)!.xiaoRes;
  const by = { team: [], layout: { upFamilyId: [...diggers] } };
  const pieces = playMoves(player, server, ruins.board, { xiao }, by).map(({ heroId }) => heroId);
  player.data.ruins = null;
  advance(player, Deed.ruins);
  const boxs = boxesBy(diggers, pieces);
  const adds = gain(player, prizeOf(boxs));
  return { boxs, num: boxs.reduce((sum, count) => sum + count, 0), adds };
});

const prizeOf = (boxs: readonly number[]) =>
  ruinBoxes.gives.flatMap((prize, at) => {
    const times = Math.floor(boxs[at]! / ruinBoxes.boxesAPrize);
    return times > 0 ? [timesOf(prize, times)] : [];
  });
