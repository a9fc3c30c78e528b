import { PSC } from '../../src/base/PSC';
import { dayStart, isOver } from '../gameDay';
import type { GameServer } from '../GameServer';
import { on } from '../handlers';
import { onNewDay } from '../newDay';
import { type Player, playerPart } from '../Player';

interface Ads {
  /** The day to which the rest belongs. */
  day: number;
  /** Extra steps on the board. */
  dayStep: number;
  advCount: number;
  advSkip: number;
  /** By kind of battle: the pass whose board was last laid out anew. */
  resets: Record<number, number>;
}

declare module '../Player' {
  interface PlayerData {
    ads: Ads;
  }
}

const newDay = (day: number): Ads => ({ day, dayStep: 0, advCount: 0, advSkip: 0, resets: {} });

playerPart('ads', () => newDay(0));

/** What the player has done with advertisements today. */
function adsOf({ data }: Player, server: GameServer): Ads {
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
on(PSC.addXiaoStep, (player, _req, server) => ({ dayStep: ++adsOf(player, server).dayStep }));
on(PSC.AdvVipSkip, (player, _req, server) => ({ advSkip: ++adsOf(player, server).advSkip }));

on(PSC.advXiaoReset, (player, { battleType, passId }, server) => {
  adsOf(player, server).resets[battleType] = passId;
  return { battleType, passId };
});
