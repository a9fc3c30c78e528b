import { heroes as cast } from '../../../content/cast';
import { ConfigEnum } from '../../../src/base/ConfigEnum';
import { Deed } from '../../../src/base/Deed';
import { ChatType, HeroQuality, RecruitType } from '../../../src/base/Define';
import { HOUR_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { SysDefine } from '../../../src/base/SysDefine';
import type { Rec } from '../../../src/net/schema/fields';
import { advance } from '../../deeds';
import { pick } from '../../draws';
import { isAhead, secondsNow } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onNewDay, everyMinute } from '../../moments';
import { happenings } from '../../people/happenings';
import type { People } from '../../people/People';
import { idAt, messageId } from '../../people/lineIds';
import { guildLines, worldLines } from '../../people/talk';
import { type Player, playerPart } from '../../Player';
import { checkedLine } from '../../playerTexts';
import { Refused } from '../../refusals';
import { hasReached } from '../../systems';
import { parameter } from '../../tables';
import { starOf } from '../heroes/heroes';
import { onDraws } from '../recruit/recruit';
import { announce, keep, KEPT, latest, listeners, News, type Notice, since } from './announcements';

type Line = Rec<'ChatMessage'>;

declare module '../../Player' {
  interface PlayerData {
    chat: {
      /** The moment up to which the client knows all lines, in seconds; 0 before it has asked for them. */
      heard: number;
      /** When the player last wrote to all. */
      wrote: number;
    };
  }
}
playerPart('chat', () => ({ heard: 0, wrote: 0 }));
const DRAWS_AN_HOUR = 0.3;
// ---------------------------------------------------------------- what players say

function lineOf(player: Player, people: People, text: string): Line {
  const now = secondsNow();
  // Only lines from other servers carry a server's name.
  return { id: messageId(people, now), playerId: player.id, sn: '', msg: text, tsp: now };
}

const textOf = (msg: string): string => checkedLine(msg, parameter(ConfigEnum.ChatMaxStr));

on(PSC.chatFrdSend, (player, { msg }, server) => {
  const { role, chat } = player.data;
  if (!hasReached(player, SysDefine.S10) || role.level < parameter(ConfigEnum.ChatWorldNeedLv))
    refuse(Refused.early);
  // One second less, as messages take different times on their way.
  const wait = parameter(ConfigEnum.ChatSendWait) - 1;
  if (secondsNow() - chat.wrote < wait && !isAhead(chat.wrote)) refuse(Refused.tooSoon);
  const line = lineOf(player, server.people, textOf(msg));
  const talk = server.world.data.chat;
  talk.world = keep(talk.world, line, ChatType.World);
  chat.wrote = line.tsp;
  advance(player, Deed.chat);
  for (const one of listeners(server)) one.push(PSC.chatFrdPush, { msg: line });
});

on(PSC.chatArmySend, (player, { msg }, server) => {
  const { guilds } = server.people;
  const armyId = guilds.idOf(player.id);
  if (!armyId) refuse(Refused.noGuild);
  const line = lineOf(player, server.people, textOf(msg));
  const talk = server.world.data.chat;
  talk.guilds[armyId] = keep(talk.guilds[armyId] ?? [], line, ChatType.Army);
  advance(player, Deed.chat);
  for (const one of listeners(server))
    if (guilds.idOf(one.id) === armyId) one.push(PSC.chatArmyPush, { msg: line });
});

// ---------------------------------------------------------------- notices

const isLegend = (family: number): boolean =>
  cast.some((one) => one.family === family && one.quality === HeroQuality.Legend);

onDraws((player, server, rcid, _times, drawn) => {
  for (const { family, star } of drawn)
    if (isLegend(family)) announce(server, News.drawnHero, [player.data.role.name, rcid, star, family]);
});

/** Announcements of inhabitants who draw one of the legends that they have. */
function drawsOf(people: People, after: number, until: number): Notice[] {
  if (!people.isLively) return [];
  return happenings(people.town, 'legend', [after, until], DRAWS_AN_HOUR).flatMap(({ id, at, luck }) => {
    const person = people.find(id)!;
    const hero = pick(
      person.fighters.filter((fighter) => isLegend(fighter.id)),
      luck,
    );
    const args = hero && [person.name, RecruitType.RT_Legend, starOf(hero.id), hero.id].map(String);
    return args ? [{ id: idAt(people, at), noticeId: News.drawnHero, args, tsp: at }] : [];
  });
}

// ---------------------------------------------------------------- what everybody hears

/** Inhabitants speak, too. */
on(PSC.chatFrdInfo, (player, _req, { people, world }) => {
  const now = secondsNow();
  player.data.chat.heard = now;
  const said = [...since(world.data.chat.world, now - KEPT), ...worldLines(people, now - KEPT, now)];
  return { msgs: latest(said, ChatType.World) };
});

on(PSC.chatArmyInfo, (player, _req, { people, world }) => {
  const now = secondsNow();
  const armyId = people.guilds.idOf(player.id);
  if (!armyId) return { msgs: [] };
  const said = since(world.data.chat.guilds[armyId] ?? [], now - KEPT);
  return { msgs: latest([...said, ...guildLines(people, armyId, now - KEPT, now)], ChatType.Army) };
});

on(PSC.chatNoticeInfo, (_player, _req, { people, world }) => {
  const now = secondsNow();
  const told = [...since(world.data.chat.notices, now - KEPT), ...drawsOf(people, now - KEPT, now)];
  return { msgs: latest(told, ChatType.Notice) };
});

everyMinute((player, { people }) => {
  const { chat } = player.data;
  const now = secondsNow();
  if (chat.heard === 0 || chat.heard >= now) return;
  // A client that was away for longer asks for all lines again.
  const after = Math.max(chat.heard, now - HOUR_S);
  for (const msg of worldLines(people, after, now)) player.push(PSC.chatFrdPush, { msg });
  for (const msg of drawsOf(people, after, now)) player.push(PSC.chatNoticePush, { msg });
  const armyId = people.guilds.idOf(player.id);
  if (armyId)
    for (const msg of guildLines(people, armyId, after, now)) player.push(PSC.chatArmyPush, { msg });
  chat.heard = now;
});

onNewDay((player, { people }) => {
  if (player.data.chat.heard === 0) return;
  const id = idAt(people, secondsNow() - KEPT);
  if (id > 0)
    for (const ct of [ChatType.World, ChatType.Army, ChatType.Notice])
      player.push(PSC.chatExpiredPush, { ct, id });
});
