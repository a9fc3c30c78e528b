import { copyTeams } from '../../../content/tables/dailyCopies';
import { Deed } from '../../../src/base/Deed';
import { pCardType, VipRightType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { SysDefine } from '../../../src/base/SysDefine';
import { BattleStyle } from '../../../src/battle/engine/defs/DuelEnums';
import { Ary2Propary } from '../../../src/battle/engine/formulas/PropUtils';
import { copyOf, tryPrice } from '../../../src/features/dailyCopies/rules/copies';
import { advance } from '../../deeds';
import { renew, seasonDay, secondsNow } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { hasReached } from '../../systems';
import { rowsOf } from '../../tables';
import { gain, pay } from '../../items/bag';
import { fightInTurns, owePrize, takePrize } from '../../battle/modeFights';
import { vipRightOf } from '../commerce/vip';

interface Tries {
  use: number;
  buy: number;
}

declare module '../../Player' {
  interface PlayerData {
    dailyCopies: {
      /** Missions that were won, of all copies. */
      won: number[];
      day: number;
      /** Today's tries by copy. */
      tries: Record<number, Tries>;
    };
  }
}

playerPart('dailyCopies', () => ({ won: [], day: 0, tries: {} }));

function settingOf(player: Player, dct: number) {
  const setting = rowsOf(Ref.DailyCopySetting).get(dct);
  if (!setting || !hasReached(player, SysDefine.S20)) refuse();
  return setting;
}

function triesOf({ data: { dailyCopies } }: Player, dct: number): Tries {
  return (renew(dailyCopies, { tries: {} }).tries[dct] ??= { use: 0, buy: 0 });
}

const wonIn = ({ data }: Player, dct: number): number[] =>
  data.dailyCopies.won.filter((passId) => copyOf(passId) === dct);

on(PSC.DCopyInfo, (player, { dct }) => {
  settingOf(player, dct);
  return { dct, passIds: wonIn(player, dct), ...triesOf(player, dct) };
});

// ---------------------------------------------------------------- missions

/** The row of a mission that the player has reached. Refuses others. */
function missionOf(player: Player, passId: number) {
  const mission = rowsOf(Ref.DailyCopyMission).get(passId);
  if (!mission) refuse();
  settingOf(player, copyOf(passId));
  if (player.data.role.mlineId < mission.pass) refuse(Refused.early);
  return mission;
}

/** The settings of a copy that is open today. Refuses others. */
function openToday(player: Player, dct: number) {
  const setting = settingOf(player, dct);
  if (!setting.openCycle.includes(seasonDay(1))) refuse(Refused.early);
  return setting;
}

/** Uses one of today's tries. */
function spendTry(player: Player, dct: number): Tries {
  const { freeTime } = openToday(player, dct);
  const tries = triesOf(player, dct);
  if (tries.use >= freeTime + tries.buy) refuse(Refused.usedUp);
  tries.use++;
  advance(player, Deed.dailyCopy);
  return tries;
}

/** The heroes who defend a mission. Their place serves as their id. */
const defendersOf = (passId: number) =>
  copyTeams.get(passId)!.map(({ halo, ...hero }, at) => ({ ...hero, eid: at + 1, bt: Ary2Propary(halo) }));

on(PSC.DCopyDef, (player, { passId }) => {
  missionOf(player, passId);
  openToday(player, copyOf(passId));
  const heros = defendersOf(passId).map((hero) => ({ ...hero, eqs: [], eqcs: [], sts: [], wp: null }));
  return { passId, team: heros.map(({ eid }) => eid), heros };
});

on(PSC.DCopyBat, (player, { passId, skip }, server) => {
  const { reward } = missionOf(player, passId);
  const dct = copyOf(passId);
  const { use } = spendTry(player, dct);
  const attack = { style: BattleStyle.dailyCopy, sysId: SysDefine.S20, skip };
  const { hasWon } = fightInTurns(player, server, attack, { guards: defendersOf(passId) });
  const { won } = player.data.dailyCopies;
  if (hasWon) {
    owePrize(player, BattleStyle.dailyCopy, reward);
    if (!won.includes(passId)) won.push(passId);
  }
  return { passId, passIds: wonIn(player, dct), use };
});

on(PSC.DCopyEnd, (player) => ({ adds: takePrize(player, BattleStyle.dailyCopy) }));

on(PSC.DCopyMop, (player, { passId }) => {
  const { reward } = missionOf(player, passId);
  if (!player.data.dailyCopies.won.includes(passId)) refuse(Refused.early);
  const { use } = spendTry(player, copyOf(passId));
  return { passId, use, adds: gain(player, reward) };
});

// ---------------------------------------------------------------- more tries

/** Number of additional tries a day that the player's VIP level and cards allow him to buy, for each copy. */
function mostTries(player: Player): number {
  const { week, month } = player.data.cards;
  const cards = [
    [week.end, pCardType.Day7],
    [month.end, pCardType.Day30],
  ] as const;
  return cards
    .filter(([end]) => end > secondsNow())
    .reduce(
      (sum, [, kind]) => sum + (rowsOf(Ref.TeQuan).get(kind)?.dailyCollect ?? 0),
      vipRightOf(player, VipRightType.DCopy),
    );
}

on(PSC.DCopyBuy, (player, { dct }) => {
  const { needDiamond } = openToday(player, dct);
  const tries = triesOf(player, dct);
  if (tries.buy >= mostTries(player)) refuse(Refused.usedUp);
  const price = tryPrice(needDiamond, tries.buy);
  if (!price) refuse();
  pay(player, [price]);
  tries.buy++;
  return { dct, buy: tries.buy };
});
