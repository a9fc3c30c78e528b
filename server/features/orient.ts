import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { ASSET } from '../../src/base/ASSET';
import type { Asset, OrientPoolRow } from '../../src/base/tables';
import { dayStart, isOver } from '../gameDay';
import type { GameServer } from '../GameServer';
import { on, Refusal } from '../handlers';
import { onNewDay } from '../newDay';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { listOf } from '../tables';
import { gain, pay } from './bag';

declare module '../Player' {
  interface PlayerData {
    orient: {
      /** The day to which the count belongs. */
      day: number;
      cnt: number;
      /** By place: which of its rewards the player wants. */
      choices: Record<number, number>;
    };
  }
}

playerPart('orient', () => ({ day: 0, cnt: 0, choices: {} }));

const config = () => listOf(Ref.Orient)[0]!;
const rowOf = (rewardId: number): OrientPoolRow | undefined =>
  listOf(Ref.OrientPool).find((row) => row.rewardId === rewardId);

function stateOf({ data: { orient } }: Player, server: GameServer) {
  const today = dayStart(server.now());
  if (isOver(orient.day, today)) Object.assign(orient, { day: today, cnt: 0 });
  return orient;
}

on(PSC.orientInfo, (player, _req, server) => {
  const { cnt, choices } = stateOf(player, server);
  return { cnt, selary: Object.entries(choices).map(([id, index]) => ({ id: Number(id), index })) };
});
onNewDay((player, server) => player.push(PSC.orientPushCnt, { cnt: stateOf(player, server).cnt }));

/** Where the player has not chosen, anything of the place can come. */
function draw(player: Player, server: GameServer): Asset {
  const { pool, rate } = config();
  let at = server.random() * rate.reduce((sum, share) => sum + share, 0);
  const id = pool[rate.findIndex((share) => (at -= share) < 0)];
  const { rewardId, reward } = listOf(Ref.OrientPool).find((row) => row.id === id)!;
  const chosen = player.data.orient.choices[rewardId];
  return reward[chosen ?? Math.floor(server.random() * reward.length)]!;
}

on(PSC.orientDraw, (player, { times }, server) => {
  const { cost, ten_cost, max_time } = config();
  const state = stateOf(player, server);
  if (times !== 1 && times !== 10) throw new Refusal(Refused.invalid);
  if (state.cnt + times > max_time) throw new Refusal(Refused.usedUp);
  pay(player, times === 1 ? cost : ten_cost);
  state.cnt += times;
  return {
    cnt: state.cnt,
    adds: gain(
      player,
      Array.from({ length: times }, () => draw(player, server)),
    ),
  };
});

on(PSC.orientSelect, (player, { id, index }) => {
  const row = rowOf(id);
  if (!row || row.reward.length < 2 || !row.reward[index]) throw new Refusal(Refused.invalid);
  player.data.orient.choices[id] = index;
  return { sel: { id, index } };
});

on(PSC.orientBuy, (player, { num }) => {
  const { cost, cost2 } = config();
  if (!Number.isInteger(num) || num < 1) throw new Refusal(Refused.invalid);
  pay(player, [[ASSET.diamond, cost2[0]![1] * num]]);
  return { adds: gain(player, [cost[0]!.with(-1, num) as Asset]) };
});
