import { ConfigEnum } from '../../src/base/ConfigEnum';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { SysDefine } from '../../src/base/SysDefine';
import { wheelGroup } from '../../src/lotteries/rules/wheelGroup';
import { pick } from '../draws';
import { isOver, today } from '../gameDay';
import { on, Refusal } from '../handlers';
import { onNewDay } from '../moments';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { hasReached } from '../systems';
import { listOf, parameter } from '../tables';
import { gain } from './bag';

declare module '../Player' {
  interface PlayerData {
    /** How often the player has turned it on a day. */
    dailyWheel: { day: number; cnt: number };
  }
}

playerPart('dailyWheel', () => ({ day: 0, cnt: 0 }));

function turnsOf({ data }: Player) {
  if (isOver(data.dailyWheel.day, today())) data.dailyWheel = { day: today(), cnt: 0 };
  return data.dailyWheel;
}

const infoOf = (player: Player) => ({ cnt: turnsOf(player).cnt, mlineId: player.data.role.mlineId });

on(PSC.WheelInfo, infoOf);
onNewDay((player) => {
  if (hasReached(player, SysDefine.S52)) player.push(PSC.WheelInfo, infoOf(player));
});

on(PSC.getWheelAward, (player, { adv }, server) => {
  const turns = turnsOf(player);
  if (turns.cnt >= parameter(ConfigEnum.Turntable)[1]!) throw new Refusal(Refused.usedUp);
  // only the first one is free
  if (turns.cnt > 0 && adv !== 1) throw new Refusal(Refused.invalid);
  const wheel = listOf(Ref.Wheel);
  const group = wheelGroup(
    wheel.map(({ pass }) => pass),
    player.data.role.mlineId,
  );
  const { Id, reward } = pick(
    wheel.filter(({ pass }) => pass === group),
    server.random(),
  );
  turns.cnt++;
  return { cnt: turns.cnt, adds: gain(player, [reward]), idx: Id };
});
