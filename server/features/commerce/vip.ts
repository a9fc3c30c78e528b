import { type VipRightType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { renew } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { everyMinute, onNewDay } from '../../moments';
import { type Line, type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { listOf, rowsOf } from '../../tables';
import { gain } from '../../items/bag';

declare module '../../Player' {
  interface PlayerData {
    vip: {
      /** The points of all purchases. */
      exp: number;
      /** Levels whose reward was taken. */
      levels: number[];
      /** The day to which the levels of the daily rewards belong. */
      day: number;
      daily: number[];
      /** Whether the player may not have read yet how to contact the service. */
      isServiceNews?: boolean;
    };
  }
}

playerPart('vip', () => ({ exp: 0, levels: [], day: 0, daily: [] }));

export const vipLevelOf = ({ view: { vip } }: Player): number =>
  listOf(Ref.VIP).findLast(({ vipExp }) => vipExp <= vip.exp)?.id ?? 0;

/** The value of a right at the player's VIP level: 0 if the level does not have it. */
export const vipRightOf = (player: Player, right: VipRightType): number =>
  rowsOf(Ref.VIP).get(vipLevelOf(player))?.vipRight[right] ?? 0;

function takenToday({ data: { vip } }: Player): number[] {
  return renew(vip, { daily: [] }).daily;
}

const infoOf = (player: Player) => ({
  lv: vipLevelOf(player),
  exp: player.data.vip.exp,
  dailyReward: takenToday(player),
  lvReward: player.data.vip.levels,
});

on(PSC.VipInfo, (player) => ({
  ...infoOf(player),
  customer: player.view.vip.isServiceNews ? offered(player) : null,
}));
onNewDay((player) => player.push(PSC.VipInfo, infoOf(player)));

/** The service that players of a high VIP level may contact. */
const SERVICE = { contact: '青溪镇客服小铃', time: '每天 9:00 - 21:00', cdn: '' };
const SERVICE_LEVEL = 4;
/** The connection over which each player was last told of the service. */
const toldOver = new WeakMap<Player, Line>();
function offered(player: Player) {
  if (player.line) toldOver.set(player, player.line);
  return SERVICE;
}

export function offerService(player: Player): void {
  player.data.vip.isServiceNews = true;
  player.push(PSC.VipPopWin, { customer: offered(player) });
}

/** If the same connection still stands, the message has arrived. Otherwise the player reads it after his next login. */
everyMinute((player) => {
  if (player.view.vip.isServiceNews && player.line && toldOver.get(player) === player.line)
    player.data.vip.isServiceNews = false;
});

export function gainVipExp(player: Player, points: number): void {
  const before = vipLevelOf(player);
  player.data.vip.exp += points;
  player.push(PSC.VipInfo, infoOf(player));
  if (before < SERVICE_LEVEL && vipLevelOf(player) >= SERVICE_LEVEL) offerService(player);
}

/** Marks the reward of a level as taken and gives the level's row. */
function take(player: Player, level: number, taken: number[]) {
  const row = rowsOf(Ref.VIP).get(level);
  if (!row || level > vipLevelOf(player)) refuse(Refused.early);
  if (taken.includes(level)) refuse(Refused.claimed);
  taken.push(level);
  return row;
}

on(PSC.VipLevelReward, (player, { lv }) => ({
  lv,
  rewards: gain(player, take(player, lv, player.data.vip.levels).vipReward),
}));

on(PSC.VipDailyReward, (player, { lv }) => {
  const rewards = gain(player, take(player, lv, takenToday(player)).dayReward);
  return { dailyReward: takenToday(player), rewards };
});
