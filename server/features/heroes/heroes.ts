import { Deed } from '../../../src/base/Deed';
import { HeroCountry, VipRightType } from '../../../src/base/Define';
import { IncreSync } from '../../../src/base/IncreSync';
import { PSC } from '../../../src/base/PSC';
import { hasRoom, heroPlaces } from '../../../src/features/heroes/rules/heroPlaces';
import { FIRST_STARS } from '../../../src/features/heroes/rules/heroStars';
import type { Rec } from '../../../src/net/schema/fields';
import { memberOf } from '../../../content/cast';
import { advance, measure } from '../../deeds';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { syncedRecords } from '../../SyncedRecords';
import { vipRightOf } from '../commerce/vip';

type Hero = Rec<'HeroRecord'>;

declare module '../../Player' {
  interface PlayerData {
    heroes: {
      /** Number of heroes who have ever joined, so that their ids never come again. */
      count: number;
      /** How often the player has bought places for more heroes. */
      buytimes: number;
      rebornTs: number;
    };
  }
}

playerPart('heroes', () => ({ count: 0, buytimes: 0, rebornTs: 0 }));

export const heroes = syncedRecords(IncreSync.Hero, PSC.IncrHero, 'heros', (hero) => hero.eid);

/** Most heroes that a player can ever have: this many hero ids are reserved for each player. */
const MOST = 100_000;
const FIRST_PLAYER = 10_000;
/** Families of the heroes with whom a new player begins. */
export const FIRST_HEROES = [9, 1, 13];

/** Stars with which a hero joins, in tenths. */
export function starOf(family: number): number {
  const member = memberOf(family);
  // A command can name a family that does not exist. With such a hero the player could not log in any more.
  if (!member) refuse();
  return FIRST_STARS[member.quality];
}

/** How many heroes the player has places for. */
export const placesOf = (player: Player): number =>
  heroPlaces(player.data.heroes.buytimes, vipRightOf(player, VipRightType.HeroCapacity));

/** Refuses to call heroes without a free place for them. Rewards never need one, so none gets lost. */
export function checkRoom(player: Player, coming: number): void {
  if (!hasRoom(heroes.all(player).length, coming, placesOf(player))) refuse(Refused.noPlaceForHeroes);
}

/** Called when a hero joins. `isBack` is true if the player has given a hero back and now gets his copies again. */
type Greeting = (player: Player, hero: Hero, isBack: boolean) => void;
const greetings: Greeting[] = [];
export const onHeroJoined = (greet: Greeting) => void greetings.push(greet);

/** Id of the next hero who joins. */
export const nextEid = (player: Player): number =>
  (player.id - FIRST_PLAYER) * MOST + player.data.heroes.count + 1;

/** Id of a guest who fights for the player without being his, by a number that the feature chooses. No hero ever has it. */
export const guestEid = (player: Player, number: number): number =>
  (player.id - FIRST_PLAYER + 1) * MOST - number;

/** A hero joins; the client hears of him by `pushHeros`. */
export function addHero(player: Player, id: number, star?: number, lv = 1, isBack = false): Hero {
  const first = starOf(id);
  const eid = nextEid(player);
  player.data.heroes.count++;
  const hero = heroes.put(player, { eid, id, lv, star: star ?? first, islock: 0 });
  player.push(PSC.pushHeros, { heros: [hero] });
  tellDeeds(player);
  for (const greet of greetings) greet(player, hero, isBack);
  return hero;
}

measure(Deed.heroes, (player) => new Set(heroes.all(player).map(({ id }) => id)).size);
measure(Deed.stars, (player, least) => heroes.all(player).filter(({ star }) => star >= least).length);
const PEOPLES: [Deed, HeroCountry][] = [
  [Deed.orcs, HeroCountry.Orc],
  [Deed.humans, HeroCountry.Hum],
  [Deed.aliens, HeroCountry.Alien],
];
for (const [deed, country] of PEOPLES)
  measure(deed, (player, least) => {
    const able = heroes.all(player).filter(({ star }) => star >= least);
    return able.filter(({ id }) => memberOf(id).country === country).length;
  });
measure(Deed.heroLevel, (player, least) => heroes.all(player).filter(({ lv }) => lv >= least).length);

/** Makes tasks measure the player's heroes again. */
function tellDeeds(player: Player): void {
  for (const deed of [Deed.heroes, Deed.stars, Deed.heroLevel, ...PEOPLES.map(([one]) => one)])
    advance(player, deed);
}

/** Called when heroes are gone, for features that still name them. */
type Farewell = (player: Player, eids: readonly number[]) => void;
const farewells: Farewell[] = [];
export const onHeroesGone = (farewell: Farewell) => void farewells.push(farewell);

/** Removes heroes; all features and the client hear of it. */
export function removeHeroes(player: Player, eids: readonly number[]): void {
  for (const eid of eids) heroes.remove(player, eid);
  for (const farewell of farewells) farewell(player, eids);
  player.push(PSC.deleteHero, { heros: [...eids] });
}

/** Called before a hero leaves by himself, for features that still need him. */
const keepers: ((player: Player, eid: number) => void)[] = [];
export const onHeroLeaving = (keeper: (player: Player, eid: number) => void) => void keepers.push(keeper);

/** Removes a hero who leaves by himself. */
export function letGo(player: Player, eid: number): void {
  for (const keeper of keepers) keeper(player, eid);
  removeHeroes(player, [eid]);
}

/** Called when a hero has changed, for features that follow his level or stars. */
type Watch = (player: Player, hero: Hero, before?: Hero) => void;
const watches: Watch[] = [];
export const onHeroChanged = (watch: Watch) => void watches.push(watch);

/** Gives a changed hero his next version and tells the client. */
export function changeHero(player: Player, hero: Hero): Hero {
  const before = heroes.get(player, hero.eid);
  const changed = heroes.put(player, hero);
  player.push(PSC.pushHeros, { heros: [changed] });
  tellDeeds(player);
  for (const watch of watches) watch(player, changed, before);
  return changed;
}

/** Id of the player whose hero it is. */
export const ownerOf = (eid: number): number => Math.floor(eid / MOST) + FIRST_PLAYER;

/** The player's heroes; a new player gets his first ones here. */
export function startHeroes(player: Player): Hero[] {
  if (player.data.heroes.count === 0) for (const family of FIRST_HEROES) addHero(player, family);
  return heroes.all(player);
}

on(
  PSC.heroInfo,
  ({
    data: {
      heroes: { buytimes, rebornTs },
    },
  }) => ({ buytimes, rebornTs }),
);
