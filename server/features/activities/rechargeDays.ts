import { ATYPE } from '../../../src/base/ATYPE';
import { RechargeType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import type { ActDrechargeRow, Asset } from '../../../src/base/tables';
import { today } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onNewDay } from '../../moments';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { itemRow, listOf } from '../../tables';
import {
  type Activity,
  configOf,
  onActivityOver,
  requireActivity,
  runningOf,
  runsActivity,
  sendForgotten,
} from './activities';
import { gain } from '../../items/bag';
import { sells } from '../commerce/recharge';

declare module '../../Player' {
  interface PlayerData {
    /**
     * For each activity: the number of days bought, and the start of the last one in seconds. The box that follows
     * counts as a day.
     */
    rechargeDays: Record<number, { days: number; last: number }>;
  }
}

playerPart('rechargeDays', () => ({}));

const KINDS = [ATYPE.Recharge, ATYPE.ActRecharge];
runsActivity(ATYPE.ActRecharge);

const running = (player: Player): Activity[] => runningOf(player, KINDS);

type Row = Omit<ActDrechargeRow, 'act'>;
function rowsIn(activity: Activity): readonly Row[] {
  if (activity.atype === ATYPE.Recharge) return configOf<Row[]>(activity) ?? [];
  const set = configOf<number>(activity);
  return listOf(Ref.ActDrecharge).filter(({ act }) => act === set);
}

const stateOf = ({ data }: Player, aid: number) => (data.rechargeDays[aid] ??= { days: 0, last: 0 });
const infoOf = (player: Player, activities: readonly Activity[]) => ({
  acts: activities.map(({ aid }) => {
    const { days, last } = stateOf(player, aid);
    return { aid, days, isbuy: last === today() ? 1 : 0 };
  }),
});

on(PSC.ActRechargeInfo, (player, { aids }) =>
  infoOf(
    player,
    running(player).filter(({ aid }) => aids.includes(aid)),
  ),
);
onNewDay((player) => {
  const activities = running(player);
  if (activities.length > 0) player.push(PSC.ActRechargeInfo, infoOf(player, activities));
});

sells(RechargeType.ActRecharge, (player, id, aid) => {
  const activity = requireActivity(player, KINDS, aid);
  const [rows, state] = [rowsIn(activity), stateOf(player, aid)];
  const row = state.days < rows.length - 1 ? rows[state.days] : undefined;
  if (row?.id !== id || state.last === today()) return undefined;
  const earnsBox = state.days === rows.length - 2;
  return {
    chargeId: row.chargeId,
    ends: {
      at: activity.endTime,
      brings: earnsBox ? [...row.reward, ...contentOf(rows.at(-1)!)] : row.reward,
    },
    deliver() {
      Object.assign(state, { days: state.days + 1, last: today() });
      return row.reward;
    },
    tell: () => player.push(PSC.ActRechargeInfo, infoOf(player, [activity])),
  };
});

/** The content of the last box, which is opened at once. */
const contentOf = (row: Row): Asset[] =>
  row.reward.flatMap((asset) => itemRow(asset[0], asset[1])?.reward ?? [asset]);

on(PSC.ActRechargeReward, (player, { aid }) => {
  const activity = requireActivity(player, KINDS, aid);
  const [rows, state] = [rowsIn(activity), stateOf(player, aid)];
  if (state.days >= rows.length) refuse(Refused.claimed);
  if (state.days < rows.length - 1 || state.last === today()) refuse(Refused.early);
  state.days++;
  player.push(PSC.ActRechargeInfo, infoOf(player, [activity]));
  return { adds: gain(player, contentOf(rows.at(-1)!)) };
});

for (const atype of KINDS)
  onActivityOver(atype, (player, activity) => {
    const rows = rowsIn(activity);
    const isEarned = rows.length > 1 && stateOf(player, activity.aid).days === rows.length - 1;
    sendForgotten(player, activity, isEarned ? contentOf(rows.at(-1)!) : []);
    delete player.data.rechargeDays[activity.aid];
  });
