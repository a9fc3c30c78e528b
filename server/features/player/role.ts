import { hash } from 'node:crypto';
import { ASSET } from '../../../src/base/ASSET';
import { ConfigEnum } from '../../../src/base/ConfigEnum';
import { SwitchName } from '../../../src/base/Define';
import { Deed } from '../../../src/base/Deed';
import { ItemSubType } from '../../../src/base/ItemDefine';
import { PSC } from '../../../src/base/PSC';
import type { RespSent } from '../../../src/net/schema/fields';
import { riseTo } from '../../../src/features/player/rules/playerLevels';
import { nameLength } from '../../../src/features/social/me/rules/nameLength';
import { renamePrice } from '../../../src/features/social/me/rules/renamePrice';
import { advance } from '../../deeds';
import { SERVER_NAME } from '../../web/documents';
import type { GameServer } from '../../GameServer';
import { on, Refusal, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { checkedName } from '../../playerTexts';
import { Refused } from '../../refusals';
import { parameter } from '../../tables';
import { gain, heldOf, pay, receives } from '../../items/bag';
import { battleSettings } from '../../battle/settings';
import { secondsNow } from '../../gameDay';
import { guideOf } from '../guide/guide';
import { welcome } from './invitations';
import { frameGetNum, showToAll, wornBy } from './looks';
import { vipLevelOf } from '../commerce/vip';

declare module '../../Player' {
  interface PlayerData {
    role: {
      name: string;
      level: number;
      exp: number;
      power: number;
      renameCnt: number;
      /** The pieces of the board whose introduction the player has read. */
      gears: number[];
      /** The items carried onto the board, 0 for an empty slot. */
      compItemIds: number[];
      /** The last pass of the campaign that the player has won. */
      mlineId: number;
      /** What the player has done on the platform, by name. */
      pTaskMap: Record<string, boolean>;
      /** When the player last logged in, in seconds; 0 until he has been in the game. */
      lastLogin: number;
    };
  }
}

export type Intro = NonNullable<RespSent<'PlayerOnline'>['intro']>;

/** Most entries in `gears`: more than any board has. */
const MOST_GEARS = 500;
const EMPTY_SLOTS = [0, 0, 0];

playerPart('role', ({ name }) => ({
  name,
  level: 1,
  exp: 0,
  power: 0,
  renameCnt: 0,
  gears: [],
  compItemIds: EMPTY_SLOTS,
  mlineId: 0,
  pTaskMap: {},
  lastLogin: 0,
}));

/** Experience raises the player's own level. */
receives(ASSET.exp, (player, { num }) => {
  const { role } = player.data;
  Object.assign(role, riseTo(role.level, role.exp + num));
  player.push(PSC.PlayerLvExp, { exp: role.exp, level: role.level });
  advance(player, Deed.playerLevel);
});

/** What others may know of a player. */
export function introOf(player: Player): Intro {
  const { lastLogin, gears: _gears, compItemIds: _items, pTaskMap: _tasks, ...role } = player.view.role;
  return {
    ...role,
    ...wornBy(player),
    playerId: player.id,
    sn: SERVER_NAME,
    snAddr: SERVER_NAME,
    vipLv: vipLevelOf(player),
    frameGetNum: frameGetNum(player),
    birthTime: player.createdAt,
    lastloginTime: lastLogin,
    logoutTime: player.line?.isOpen ? 0 : (player.view.session.seen ?? player.createdAt),
  };
}

/** Adds a version to a record, which changes with anything in it. */
export function withVersion(intro: Intro): Intro {
  return { ...intro, v: hash('md5', JSON.stringify(intro), 'buffer').readUInt32BE() >>> 1 };
}

const isNameFree = (name: string, { id }: Player, { people }: GameServer): boolean =>
  !people.hasName(name, id);

/** Checks a name that a player wants, and returns it as it is kept. */
function nameFrom(text: string, player: Player, server: GameServer): string {
  const longest = parameter(ConfigEnum.FrdSeachMaxLenght);
  const name = checkedName(text, longest);
  const length = nameLength(name);
  if (length < parameter(ConfigEnum.NameMinLenght)) refuse(Refused.noText);
  if (length > longest) refuse(Refused.longText);
  if (!isNameFree(name, player, server)) refuse(Refused.nameTaken);
  return name;
}

/** The first name of a new player: that of his account if he may have it, otherwise one with a number. */
function firstName(player: Player, server: GameServer): string {
  try {
    return nameFrom(player.name, player, server);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
  let number = player.id;
  while (!isNameFree(`玩家${number}`, player, server)) number++;
  return `玩家${number}`;
}

/** The client's switches: everything that works without a platform is open. */
const SWITCHES = Object.values(SwitchName).map((name) => ({ name, isOpen: 1 }));

on(PSC.PlayerCLR, (player, { sharer }, server) => {
  const { role } = player.data;
  const { lastLogin, mlineId, pTaskMap } = role;
  if (lastLogin === 0) {
    role.name = firstName(player, server);
    welcome(player, sharer, server);
  }
  return {
    playerId: player.id,
    newplayer: lastLogin === 0 ? 1 : 0,
    sign: server.newSign(player),
    mlineId,
    switchs: SWITCHES,
    pTaskMap,
    nowTime: secondsNow(),
  };
});

on(PSC.PlayerOnline, (player, _req, server) => {
  const { role } = player.data;
  role.lastLogin = secondsNow();
  player.push(PSC.PlayerDuel, battleSettings(player));
  const intro = server.people.introOf(player.id)!;
  return {
    intro: { ...intro, gears: role.gears, compItemIds: role.compItemIds, guide: guideOf(player) },
  };
});

on(PSC.ReName, (player, { name }, server) => {
  const { role } = player.data;
  const wanted = nameFrom(name, player, server);
  if (wanted === role.name) return { name: wanted };
  // The first new name is free.
  if (role.renameCnt > 0) pay(player, [renamePrice(heldOf(player, ASSET.item, ItemSubType.RenameCard))]);
  role.name = wanted;
  role.renameCnt++;
  showToAll(player, server);
  return { name: role.name };
});

on(PSC.SaveGear, ({ data: { role } }, { jiguan }) => {
  if (!role.gears.includes(jiguan)) role.gears = [...role.gears, jiguan].slice(-MOST_GEARS);
  return { jiguan };
});

/** What the platform's tasks give. */
const PLATFORM_TASKS = new Map([
  ['shortcut', ConfigEnum.shortcutReward],
  ['deeplink', ConfigEnum.deeplink],
] as const);

/** A task of the platform can be completed again and again, but pays only once. */
on(PSC.CompletePTask, (player, { pTaskName }) => {
  const { pTaskMap } = player.data.role;
  const reward = PLATFORM_TASKS.get(pTaskName as 'shortcut');
  if (reward === undefined) refuse();
  const isNew = !pTaskMap[pTaskName];
  pTaskMap[pTaskName] = true;
  return { pTaskMap, adds: isNew ? gain(player, parameter(reward)) : [] };
});
