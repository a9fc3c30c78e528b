import { ASSET } from '../../src/base/ASSET';
import { HeroQuality } from '../../src/base/Define';
import { HOUR_S } from '../../src/base/durations';
import { BoxUserType, EVENT_ITEM, ItemSubType, TICKET } from '../../src/base/ItemDefine';
import type { Asset, ItemRow } from '../../src/base/tables';
import { FIRST_STARS } from '../../src/features/heroes/rules/heroStars';
import { BEST_STAR } from '../../src/features/stones/rules/stoneCosts';
import { heroes, legends } from '../cast';
import { PIECES_A_LEGEND } from '../../tools/economy/numbers';
import { type Content, range } from '../content';

const ITEM_TEXTS = 71100;
const TICKET_TEXTS = 72000;
const MONEY_TEXTS = 73000;
const BOX_TEXTS = 74000;
const SOUL_TEXTS = 75500;
const EGG_TEXTS = 79500;
const PILL_TEXTS = 79600;
const PIECE_TEXTS = 75000;
const FEATHER_TEXTS = 74800;

/** A row for an item. `texts` is the id of its name; the description has the next id. */
export const itemRow = (
  kind: number,
  subId: number,
  quality: number,
  texts: number,
  image: string,
): ItemRow => ({
  item_id: kind,
  sub_id: subId,
  visable: 1,
  sort: subId,
  quality,
  image,
  item_name: texts,
  item_des: texts + 1,
  effect: 0,
  use: 0,
  cost: 0,
  parm: [],
  levelRequest: 0,
  useType: 0,
  reward: [],
  get: [],
});

/** A row for a currency, which is not shown in the bag. */
const money = (kind: ASSET, quality: number): ItemRow => ({
  ...itemRow(kind, 0, quality, MONEY_TEXTS + kind * 10, `money_${kind}`),
  visable: 0,
});

/** The currencies of game modes. */
const MODE_MONEY = [
  ASSET.yushi,
  ASSET.topWarCoin,
  ASSET.intelligence,
  ASSET.feather,
  ASSET.chickenbadge,
  ASSET.turntableScore,
  ASSET.topArenaPoint,
  ASSET.mysteryCoin,
  ASSET.topWarCrossCoin,
  ASSET.tili,
  ASSET.BTowerTicket,
];

/** The ids of ordinary items. */
export const ITEM = {
  arenaTicket: ItemSubType.ArenaTicket,
  renameCard: ItemSubType.RenameCard,
  /** Players may still have some. They can turn them into tickets of today. */
  formerAdTicket: 4,
  altarStone: ItemSubType.AltarStone,
  stoneShard: ItemSubType.StoneShard,
  starShard: ItemSubType.StarShard,
  countryHero: ItemSubType.CountryHero,
  abyssTicket: 15,
  missionScroll: 16,
  hourGlass: 17,
  whetstone: 18,
  petIron: ItemSubType.PetIron,
  feather: 20,
  petStar: ItemSubType.PetStar,
  islandTime: ItemSubType.BeastIslandAddTime,
  islandEnergy: ItemSubType.BeastIslandEnergy,
  adTicket: ItemSubType.ADTicket,
  dice: ItemSubType.RandomDice,
  chosenDice: ItemSubType.ScienceDice,
  luckyCoin: ItemSubType.LucklyCoin,
  peakTicket: ItemSubType.ArenaPeakTicket,
  eggStone: ItemSubType.EggUnionStone,
  spade: 42,
  eggTicket: 43,
  guildWarStamina: ItemSubType.tao_tjyl,
  towerBadge: 48,
};

export { TICKET };

/** The ids of pills. Each raises one property of a hero, the last one raises all three. */
export const PILL = { damage: 1, defence: 2, health: 3, all: 4 };

/** The ids of boxes. The first four contain the earnings of idle time. */
export const BOX = {
  twoHoursOfCoins: 1,
  eightHoursOfCoins: 2,
  twoHoursOfExperience: 3,
  eightHoursOfExperience: 4,
  /** The player chooses a piece of any legendary hero, or of that hero's weapon. */
  heroPiece: 5,
  weaponPiece: 6,
  /** The reward for several days with purchases. */
  rechargeBox: 7,
  /** Shown for a prize that the player has not chosen yet. */
  ofChoice: 149,
};

const thingRow = (id: number, quality: number) =>
  itemRow(ASSET.item, id, quality, ITEM_TEXTS + id * 10, `item_${id}`);
/** The tools of an event, which is over when some are left: players can sell those, for `cost` coins each. */
const tool = (id: number, quality: number, cost: number) => ({ ...thingRow(id, quality), cost });
const ticketRow = (id: number, quality: number) =>
  itemRow(ASSET.zhs, id, quality, TICKET_TEXTS + id * 10, `ticket_${id}`);

const COUNTRIES = 5;

/** A box with the earnings of idle heroes for this many hours. */
const timeBox = (subId: number, quality: number, kind: ASSET, hours: number): ItemRow => ({
  ...itemRow(ASSET.box, subId, quality, BOX_TEXTS + subId * 10, `box_${subId}`),
  use: 1,
  useType: BoxUserType.autoTime,
  reward: [[kind, hours * HOUR_S]],
});

const choiceBox = (subId: number, quality: number, kind: ASSET): ItemRow => ({
  ...itemRow(ASSET.box, subId, quality, BOX_TEXTS + subId * 10, `box_${subId}`),
  use: 1,
  useType: BoxUserType.self,
  reward: legends.map(({ family }): Asset => [kind, family, 1]),
});

/** The id of a soul. It can replace a hero of this country and star count as material. */
export const soulId = (country: number, stars: number): number => country * 10 + stars;
const soul = (country: number, stars: number): ItemRow => ({
  ...itemRow(
    ASSET.heroSoul,
    soulId(country, stars),
    stars + 2,
    SOUL_TEXTS + soulId(country, stars) * 10,
    `soul_${country}`,
  ),
  parm: [country, stars * 10],
});

const egg = (subId: number, quality: number): ItemRow => ({
  ...itemRow(ASSET.egg, subId, quality, EGG_TEXTS + subId * 10, `egg_${subId}`),
  visable: 0,
});

/** The id of the row with the properties that a pill adds. */
export const pillAttribute = (subId: number): number => 31_000 + subId;
const pill = (subId: number, quality: number, like = [subId]): ItemRow => ({
  ...itemRow(ASSET.medicinalPowder, subId, quality, PILL_TEXTS + subId * 10, `pill_${subId}`),
  parm: like.map(pillAttribute),
});

/** The sets of hero stones. */
export const SUITS = { flame: 1, iron: 2, wood: 3, wind: 4, moon: 5, star: 6 };
export const STONE_STARS = BEST_STAR;
const STONE_TEXTS = 7128000;

/** The items that give experience to hero stones, and below it [experience, price in coins] for one of each. */
export const DUST = { fine: 1, bright: 2 };
export const dust = [
  [20, 2000],
  [200, 12000],
];
/** The page of the bag for stones. */
const STONE_PAGE = 4;
const dustRow = (parm: number[], at: number): ItemRow => ({
  ...itemRow(ASSET.stoneExp, at + 1, 3 + at, STONE_TEXTS + 61 + at * 2, `dust_${at + 1}`),
  visable: STONE_PAGE,
  parm,
});

/** The id of a random stone whose set and stars are known. */
export const randomStoneId = (suit: number, star: number): number => suit * 10 + star;
const randomStone = (suit: number, star: number): ItemRow => {
  const id = randomStoneId(suit, star);
  return {
    ...itemRow(ASSET.stoneRanT, id, star, STONE_TEXTS + 100 + id * 2, `stone_${suit}`),
    parm: [star, suit],
  };
};

export const PIECES_A_HERO: Readonly<Record<HeroQuality, number>> = {
  [HeroQuality.Normal]: 20,
  [HeroQuality.Elite]: 40,
  [HeroQuality.Legend]: PIECES_A_LEGEND,
};

export const coins = (amount: number): Asset => [ASSET.coin, amount];
export const diamonds = (amount: number): Asset => [ASSET.diamond, amount];
export const thing = (id: number, amount: number): Asset => [ASSET.item, id, amount];
export const whetstones = (amount: number): Asset => [ASSET.item, ITEM.whetstone, amount];
export const shards = (amount: number): Asset => [ASSET.item, ITEM.stoneShard, amount];
export const box = (kind: number, amount = 1): Asset => [ASSET.box, kind, amount];
export const ticket = (kind: number, amount: number): Asset => [ASSET.zhs, kind, amount];
export const normalTickets = (amount: number): Asset => [ASSET.zhs, TICKET.normal, amount];
export const legendTickets = (amount: number): Asset => [ASSET.zhs, TICKET.legend, amount];
export const hero = (family: number, star: number): Asset => [ASSET.hero, family, 1, star];

export default {
  item: [
    thingRow(ITEM.arenaTicket, 3),
    thingRow(ITEM.renameCard, 3),
    { ...thingRow(ITEM.formerAdTicket, 3), use: 1, reward: [thing(ITEM.adTicket, 1)] },
    thingRow(ITEM.altarStone, 4),
    thingRow(ITEM.stoneShard, 3),
    thingRow(ITEM.starShard, 5),
    { ...thingRow(ITEM.countryHero, 6), use: 1, parm: range(1, COUNTRIES).map((country) => [country]) },
    thingRow(ITEM.abyssTicket, 4),
    thingRow(ITEM.missionScroll, 4),
    thingRow(ITEM.hourGlass, 3),
    thingRow(ITEM.whetstone, 3),
    thingRow(ITEM.petIron, 3),
    thingRow(ITEM.feather, 5),
    thingRow(ITEM.petStar, 4),
    thingRow(ITEM.islandTime, 3),
    thingRow(ITEM.islandEnergy, 3),
    thingRow(ITEM.adTicket, 3),
    tool(ITEM.dice, 3, 2000),
    tool(ITEM.chosenDice, 4, 5000),
    tool(ITEM.luckyCoin, 4, 5000),
    thingRow(ITEM.peakTicket, 4),
    thingRow(ITEM.eggStone, 4),
    tool(ITEM.spade, 3, 2000),
    tool(ITEM.eggTicket, 4, 5000),
    // marks on fields of the chicken run, and tools of the egg league
    ...range(EVENT_ITEM.cards, EVENT_ITEM.boulder).map((id) =>
      itemRow(ASSET.xFeather, id, 4, FEATHER_TEXTS + id * 10, `feather_${id}`),
    ),
    thingRow(ITEM.guildWarStamina, 3),
    tool(ITEM.towerBadge, 4, 5000),
    ticketRow(TICKET.normal, 4),
    { ...ticketRow(TICKET.legend, 5), effect: 1 },
    ticketRow(TICKET.heart, 3),
    ticketRow(TICKET.blessing, 4),
    ticketRow(TICKET.worship, 4),
    ...range(1, COUNTRIES).flatMap((country) => [soul(country, 2), soul(country, 3)]),
    egg(1, 3),
    egg(2, 4),
    egg(3, 5),
    pill(PILL.damage, 4),
    pill(PILL.defence, 4),
    pill(PILL.health, 4),
    pill(PILL.all, 5, [PILL.damage, PILL.defence, PILL.health]),
    timeBox(BOX.twoHoursOfCoins, 3, ASSET.coin, 2),
    timeBox(BOX.eightHoursOfCoins, 4, ASSET.coin, 8),
    timeBox(BOX.twoHoursOfExperience, 3, ASSET.hexp, 2),
    timeBox(BOX.eightHoursOfExperience, 4, ASSET.hexp, 8),
    choiceBox(BOX.heroPiece, 5, ASSET.hpic),
    choiceBox(BOX.weaponPiece, 5, ASSET.weaponPiece),
    {
      ...itemRow(ASSET.box, BOX.rechargeBox, 5, BOX_TEXTS + BOX.rechargeBox * 10, 'box_7'),
      // the server opens it at once
      visable: 0,
      useType: BoxUserType.all,
      reward: [[ASSET.zhs, TICKET.legend, 1], diamonds(150)],
    },
    itemRow(ASSET.box, BOX.ofChoice, 5, BOX_TEXTS + BOX.ofChoice * 10, 'box_149'),
    ...dust.map(dustRow),
    ...Object.values(SUITS).flatMap((suit) => range(1, STONE_STARS).map((star) => randomStone(suit, star))),
  ],
  money: [
    money(ASSET.diamond, 5),
    money(ASSET.coin, 3),
    money(ASSET.exp, 3),
    money(ASSET.hexp, 3),
    money(ASSET.qhs, 4),
    money(ASSET.jjjf, 4),
    money(ASSET.yh, 4),
    money(ASSET.point, 3),
    money(ASSET.vipExp, 4),
    // Eggs give it long before the player has pets, whose screen shows how much there is.
    { ...money(ASSET.petPiont, 4), visable: 1 },
    money(ASSET.armyCoin, 3),
    money(ASSET.mazeCoin, 3),
    money(ASSET.honourCoin, 4),
    money(ASSET.huanli, 4),
    money(ASSET.egg, 4),
    money(ASSET.gameCoin, 3),
    money(ASSET.chickpoint, 3),
    ...MODE_MONEY.map((kind) => money(kind, 4)),
    // represents all weapons that players can take onto the board
    money(ASSET.xWeaponCopy, 4),
  ],
  HeroPic: heroes.map(({ family, quality, country }) => ({
    sub_id: family,
    item_name: PIECE_TEXTS + family * 10,
    item_des: PIECE_TEXTS + family * 10 + 1,
    quality: quality + 2,
    star: FIRST_STARS[quality],
    upgradeNum: PIECES_A_HERO[quality],
    useType: 1,
    heroId: family,
    poolId: 0,
    country,
    image: `${family}`,
  })),
} satisfies Content;
