import { warShelter, warStamina } from '../../../content/tables/territoryWar';
import { ASSET } from '../../../src/base/ASSET';
import { HegemonySLogTextId } from '../../../src/base/Define';
import { DAY_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import type { Rec, RespSent } from '../../../src/net/schema/fields';
import { eStateTao, WarParm, warParm } from '../../../src/features/territoryWar/rules/warRules';
import { renew, secondsNow } from '../../gameDay';
import { type Player, playerPart } from '../../Player';
import type { World } from '../../World';
import { receives, type Reward } from '../../items/bag';
import { calendar, contentOf, type Place } from './land';

/*
 * What a player has of his own in the territory war: stamina, which grows by the second, what he may still buy today,
 * what he has scouted, and what he can read of his fights.
 */

interface Own {
  stamina: number;
  /** Since when the present stamina has been growing, in seconds; 0 before it was first asked for. */
  grownAt: number;
  day: number;
  /** For each row of the stamina shop, how often it was bought today. */
  bought: Record<number, number>;
  /** How often the player has strengthened his defenders today, and until when he cannot do so again, in seconds. */
  strengthened: number;
  restsUntil: number;
  /** For each crystal, until when the player sees who defends it, in seconds. */
  scouted: Record<number, number>;
  battles: Rec<'TerritoryBattle'>[];
  events: Rec<'TerritoryLog'>[];
  newBattles: number;
  newEvents: number;
}

declare module '../../Player' {
  interface PlayerData {
    ownWar: Own;
  }
}

playerPart('ownWar', () => ({
  stamina: 0,
  grownAt: 0,
  day: 0,
  bought: {},
  strengthened: 0,
  restsUntil: 0,
  scouted: {},
  battles: [],
  events: [],
  newBattles: 0,
  newEvents: 0,
}));

const KEPT = 50;
const A_POINT = DAY_S / warStamina.aDay;

/** Ids of texts that name a crystal instead of a person. */
export enum LandEvent {
  /** The team has stayed as long as it may. */
  returned = 7172301,
  withdrawn = 7172302,
}

/** The player's own part, with grown stamina and the counts of today. */
export function ownWar({ data }: Player): Own {
  const own = data.ownWar;
  const now = secondsNow();
  const most = warParm(WarParm.mostStamina);
  if (own.grownAt === 0) Object.assign(own, { stamina: warStamina.first, grownAt: now });
  const grown = Math.max(0, Math.floor((now - own.grownAt) / A_POINT));
  const isFull = own.stamina + grown >= most;
  if (isFull) Object.assign(own, { stamina: Math.max(own.stamina, most), grownAt: now });
  else Object.assign(own, { stamina: own.stamina + grown, grownAt: own.grownAt + grown * A_POINT });
  return renew(own, { bought: {}, strengthened: 0 });
}

export const isRunning = (): boolean => calendar().state === eStateTao.start;

/** A crystal as the player sees it now. */
export function recordOf(player: Player, { data }: World, place: Place): Rec<'CrystalRecord'> {
  const { id: crystalId, palaceId } = place;
  const holding = isRunning() ? data.territoryWar.held[crystalId] : undefined;
  const trueVision = ownWar(player).scouted[crystalId] ?? 0;
  const nobody = { owner: 0, moraleNum: 0, teamIndex: 0, crystalOut: 0, itemOut: 0, niceBuff: 0, reTime: 0 };
  if (!holding) return { crystalId, palaceId, trueVision, ...nobody };
  const { owner, morale: moraleNum, team: teamIndex, strongUntil: niceBuff, emptied: reTime } = holding;
  const { coins: crystalOut, items: itemOut } = contentOf(place, holding, secondsNow());
  const gathered = { crystalOut, itemOut, niceBuff, reTime };
  return { crystalId, palaceId, trueVision, owner, moraleNum, teamIndex, ...gathered };
}

export const shopsOf = (player: Player, ids: readonly number[]): Rec<'StaminaShopCount'>[] =>
  ids.map((id) => ({ id, hpBuyNum: ownWar(player).bought[id] ?? 0 }));

export const strengtheningOf = (player: Player) => ({
  niceBuffNum: Math.max(0, warShelter.aDay - ownWar(player).strengthened),
  niceBuffCd: ownWar(player).restsUntil,
});

export const tellOwn = (player: Player, news: RespSent<'HegemonyPushInfo'>): void =>
  player.push(PSC.HegemonyPushInfo, news);

export function addStamina(player: Player, amount: number): void {
  const own = ownWar(player);
  own.stamina += amount;
  tellOwn(player, { hp: own.stamina });
}
receives(ASSET.tili, (player, { num }) => addStamina(player, num));

/** Adds a battle to the player's log. With `isNews` it has happened without him, and lights the red dot. */
export function noteBattle(player: Player, battle: Rec<'TerritoryBattle'>, isNews: boolean): void {
  const own = ownWar(player);
  own.battles = [...own.battles, battle].slice(-KEPT);
  if (!isNews) return;
  own.newBattles++;
  tellOwn(player, { logRedPoint: own.newBattles });
}

/** Adds an event to the player's log. `about` is a person's name, or the id of the text with the crystal's name. */
export function noteEvent(
  player: Player,
  textId: HegemonySLogTextId | LandEvent,
  about: string | number,
  adds: Reward[],
  tsp = secondsNow(),
): void {
  const own = ownWar(player);
  own.events = [...own.events, { tsp, textId, contends: [String(about)], adds }].slice(-KEPT);
  own.newEvents++;
  tellOwn(player, { sLogRedPoint: own.newEvents });
}
