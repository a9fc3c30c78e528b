import { BLESSINGS, REST } from '../../../content/tables/pagoda';
import { ConfigEnum } from '../../../src/base/ConfigEnum';
import { Deed } from '../../../src/base/Deed';
import { PSC } from '../../../src/base/PSC';
import { RankTid } from '../../../src/base/RankTid';
import { Ref } from '../../../src/base/Ref';
import { SysDefine } from '../../../src/base/SysDefine';
import { BattleStyle } from '../../../src/battle/engine/defs/DuelEnums';
import { floorOf, floors, layerOf, nextPass, treasureOf } from '../../../src/features/pagoda/rules/floors';
import { advance, measure } from '../../deeds';
import { pick } from '../../draws';
import { isOver, secondsNow, today } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onNewDay } from '../../moments';
import { neverAhead } from '../../neverAhead';
import { climb } from '../../people/climb';
import { hasOpened } from '../../people/growth';
import { mightOf } from '../../people/might';
import { peopleBy } from '../../people/Ranking';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { hasReached } from '../../systems';
import { listOf, parameter, rowsOf } from '../../tables';
import { gain, pay } from '../../items/bag';
import { takeAdvert } from '../../match3/boardAds';
import { fightInTurns, owePrize, takePrize } from '../../battle/modeFights';
import { addRecord, recordsOf } from './records';
import { addRanking } from '../social/rankings';

declare module '../../Player' {
  interface PlayerData {
    pagoda: {
      /** The highest floor won, and the last one whose box was taken. */
      passId: number;
      tenId: number;
      /** The player must rest until this moment after a lost fight, in seconds. */
      failCdTime: number;
      /** The floor of the last defeat. The first defeat on a floor needs no rest. */
      lostId?: number;
      today: Today;
    };
  }
}

/** What begins anew at midnight. */
interface Today {
  day: number;
  /** When the treasure was taken, in seconds. */
  mbTime: number;
  buffId: number;
  /** Blessings that advertisements have paid for. */
  advNum: number;
}

const newDay = (day: number): Today => ({ day, mbTime: 0, buffId: 0, advNum: 0 });

playerPart('pagoda', () => ({ passId: 0, tenId: 0, failCdTime: 0, today: newDay(0) }));
neverAhead(({ pagoda }) => [pagoda], 'failCdTime');

function todayOf({ data: { pagoda } }: Player): Today {
  if (isOver(pagoda.today.day, today())) pagoda.today = newDay(today());
  return pagoda.today;
}

function infoOf(player: Player) {
  const { passId, tenId, failCdTime } = player.data.pagoda;
  const { mbTime, buffId, advNum } = todayOf(player);
  return { passId, tenId, failCdTime, mbTime, buffId, advNum };
}

on(PSC.TowerInfo, infoOf);
onNewDay((player) => {
  if (hasReached(player, SysDefine.S21)) player.push(PSC.TowerInfo, infoOf(player));
});

// ---------------------------------------------------------------- fights

/** Whether the box of ten floors waits: it must be taken before the next ten. */
const hasBoxWaiting = ({ data: { pagoda } }: Player): boolean =>
  floors().some(({ id, rewardTen }) => rewardTen && id > pagoda.tenId && id <= pagoda.passId);

on(PSC.TowerBat, (player, { passId, skip }, server) => {
  const { pagoda } = player.data;
  const guards = rowsOf(Ref.TowerBattle).get(passId);
  if (!guards || passId !== nextPass(pagoda.passId)) refuse();
  const isResting = pagoda.failCdTime > secondsNow();
  if (isResting || hasBoxWaiting(player)) refuse(Refused.early);
  const { buffId } = todayOf(player);
  const attack = { style: BattleStyle.pvpPagoda, sysId: SysDefine.S21, skip };
  const fight = fightInTurns(player, server, { ...attack, ...(buffId && { buffs: [buffId] }) }, guards);
  if (fight.hasWon) {
    pagoda.passId = passId;
    owePrize(player, BattleStyle.pvpPagoda, floorOf(passId)!.reward);
    server.reports.keep(player, fight.baturl);
    addRecord(server, passId, { playerId: player.id, ctime: secondsNow(), baturl: fight.baturl });
    advance(player, Deed.pagoda);
  }
  const isRepeated = pagoda.lostId === passId;
  pagoda.failCdTime = !fight.hasWon && isRepeated ? secondsNow() + REST : 0;
  if (!fight.hasWon) pagoda.lostId = passId;
  return { passId: pagoda.passId, cpassId: passId, failCdTime: pagoda.failCdTime };
});

on(PSC.TowerEnd, (player) => ({ adds: takePrize(player, BattleStyle.pvpPagoda) }));
measure(Deed.pagoda, ({ data }) => data.pagoda.passId);

on(PSC.TowerCD, (player, { adv }, server) => {
  const { pagoda } = player.data;
  if (!adv) refuse();
  // The rest may have ended while the player was watching.
  if (pagoda.failCdTime > secondsNow()) takeAdvert(player, server);
  pagoda.failCdTime = 0;
  return { failCdTime: 0 };
});

// ---------------------------------------------------------------- treasures and blessings

on(PSC.TowerTen, (player) => {
  const { pagoda } = player.data;
  const box = floorOf(pagoda.passId)?.rewardTen;
  if (!box) refuse(Refused.early);
  if (pagoda.tenId >= pagoda.passId) refuse(Refused.claimed);
  pagoda.tenId = pagoda.passId;
  return { tenId: pagoda.tenId, adds: gain(player, box) };
});

on(PSC.TowerGet, (player) => {
  const { passId } = player.data.pagoda;
  const day = todayOf(player);
  const treasure = treasureOf(passId);
  if (!treasure || passId === 0) refuse(Refused.early);
  if (day.mbTime) refuse(Refused.claimed);
  day.mbTime = secondsNow();
  return { mbTime: day.mbTime, adds: gain(player, treasure.dailyReward) };
});

on(PSC.TowerBuf, (player, { adv }, server) => {
  const day = todayOf(player);
  if (adv) {
    if (day.advNum >= parameter(ConfigEnum.LLPagodaSkillADNum)) refuse(Refused.usedUp);
    takeAdvert(player, server);
    day.advNum++;
  } else pay(player, parameter(ConfigEnum.llPagodaExpend));
  // A player who pays again gets another blessing.
  const others = BLESSINGS.filter((buffId) => buffId !== day.buffId);
  day.buffId = pick(others, server.random());
  return { buffId: day.buffId, advNum: day.advNum };
});

// ---------------------------------------------------------------- who has come how far

const climbed = climb(() => listOf(Ref.TowerBattle));

/** Inhabitants have won all floors whose guards are weaker than they are. */
export const climbers = peopleBy({
  player: ({ view }) => layerOf(view.pagoda.passId),
  inhabitant: ({ stage }) => (hasOpened(stage, SysDefine.S21) ? climbed(mightOf(stage)) : 0),
});
addRanking(RankTid.R1, () => climbers);

on(PSC.TowerRec, (player, { passId }, server) => {
  const guards = rowsOf(Ref.TowerBattle).get(passId);
  if (!guards || !hasReached(player, SysDefine.S21)) refuse();
  return { records: recordsOf(server, passId, guards, climbers) };
});
