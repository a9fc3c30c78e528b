import { ASSET } from '../../src/base/ASSET';
import { ConfigEnum } from '../../src/base/ConfigEnum';
import { VipRightType } from '../../src/base/Define';
import { ItemSubType } from '../../src/base/ItemDefine';
import { PSC } from '../../src/base/PSC';
import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import { dayStart, isOver } from '../gameDay';
import type { GameServer } from '../GameServer';
import { on, refuse } from '../handlers';
import { onNewDay } from '../moments';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { parameter } from '../tables';
import { pay } from '../items/bag';
import { vipRightOf } from '../features/commerce/vip';

interface Ads {
  /** Start of the day to which the other fields belong, in seconds. */
  day: number;
  /** Number of advertisements that have brought additional moves on boards. */
  dayStep: number;
  advCount: number;
  advSkip: number;
  /** For each kind of battle, the pass whose board was last laid out anew. */
  resets: Record<number, number>;
  /** Rewards already paid for with a ticket or a skip, but not taken yet. */
  paid?: number;
}

declare module '../Player' {
  interface PlayerData {
    ads: Ads;
  }
}

const newDay = (day: number): Ads => ({ day, dayStep: 0, advCount: 0, advSkip: 0, resets: {} });

playerPart('ads', () => newDay(0));

/** What the player has done with advertisements today. */
export function adsOf({ data }: Player, server: GameServer): Ads {
  const today = dayStart(server.now());
  if (isOver(data.ads.day, today)) data.ads = newDay(today);
  return data.ads;
}

function infoOf(player: Player, server: GameServer) {
  const { dayStep, advCount, advSkip, resets } = adsOf(player, server);
  const xiaoReset = Object.entries(resets).map(([type, passId]) => ({ battleType: Number(type), passId }));
  return { dayStep, advCount, advSkip, xiaoReset };
}

on(PSC.advInfo, (player, _req, server) => infoOf(player, server));
onNewDay((player, server) => player.push(PSC.advInfo, infoOf(player, server)));

on(PSC.advLook, (player, _req, server) => ({ advCount: ++adsOf(player, server).advCount }));

on(PSC.advXiaoReset, (player, { battleType, passId }, server) => {
  if (!(battleType in BattleStyle)) refuse();
  adsOf(player, server).resets[battleType] = passId;
  return { battleType, passId };
});

// ---------------------------------------------------------------- what pays for a reward

function count(player: Player, server: GameServer): Ads {
  const ads = adsOf(player, server);
  if (ads.advCount >= parameter(ConfigEnum.ADNum)) refuse(Refused.usedUp);
  ads.advCount++;
  player.push(PSC.advLook, { advCount: ads.advCount });
  return ads;
}

/**
 * For features that reward an advertisement. Uses one that a ticket or a skip has paid for, otherwise counts one as
 * watched.
 */
export function takeAdvert(player: Player, server: GameServer): void {
  const ads = adsOf(player, server);
  if (ads.paid) ads.paid--;
  else count(player, server);
}

/** Like `takeAdvert`, for what an advertisement has already brought: never refuses. */
export function noteAdvert(player: Player, server: GameServer): void {
  const ads = adsOf(player, server);
  if (ads.paid || ads.advCount < parameter(ConfigEnum.ADNum)) takeAdvert(player, server);
}

on(PSC.AdvVipSkip, (player, _req, server) => {
  if (adsOf(player, server).advSkip >= vipRightOf(player, VipRightType.AdvSkip)) refuse(Refused.usedUp);
  const ads = count(player, server);
  ads.paid = (ads.paid ?? 0) + 1;
  return { advSkip: ++ads.advSkip };
});

on(PSC.costAdvItem, (player, _req, server) => {
  pay(player, [[ASSET.item, ItemSubType.ADTicket, 1]]);
  const ads = count(player, server);
  ads.paid = (ads.paid ?? 0) + 1;
});
