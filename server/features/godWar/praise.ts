import { praiseGift } from '../../../content/tables/friends';
import { PSC } from '../../../src/base/PSC';
import { SysDefine } from '../../../src/base/SysDefine';
import type { Rec } from '../../../src/net/schema/fields';
import { renew } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onArrival, onNewDay } from '../../moments';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { hasReached } from '../../systems';
import { gain } from '../../items/bag';
import { crossGodWar, godWar } from './godWar';

/* Everybody may like the champion of a god war once a day. */

declare module '../../Player' {
  interface PlayerData {
    likes: { day: number; given: Rec<'PraiseRecord'>[] };
  }
}

playerPart('likes', () => ({ day: 0, given: [] }));

const WARS = new Map<number, typeof godWar>([
  [SysDefine.S57, godWar],
  [SysDefine.S99, crossGodWar],
]);

function likesToday({ data: { likes } }: Player): Rec<'PraiseRecord'>[] {
  return renew(likes, { given: [] }).given;
}

const tell = (player: Player): void => player.push(PSC.PraiseInfo, { info: likesToday(player) });
onArrival(tell);
onNewDay(tell);

on(PSC.PraisePlayer, (player, { sysId, targetId }, server) => {
  const war = WARS.get(sysId);
  if (!war || !hasReached(player, sysId)) refuse(Refused.early);
  if (war.championIn(server) !== targetId) refuse();
  const given = likesToday(player);
  if (given.some((like) => like.sysId === sysId)) refuse(Refused.liked);
  const info = { sysId, playerId: targetId };
  given.push(info);
  return { info, adds: gain(player, praiseGift) };
});
