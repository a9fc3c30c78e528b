import { ASSET } from '../src/base/ASSET';
import { SysDefine } from '../src/base/SysDefine';
import type { Asset, GoodsRow } from '../src/base/tables';
import { short } from '../tools/economy/formulas';
import { worth } from '../tools/economy/numbers';
import { legends } from './cast';
import { BOX, ITEM, PILL, TICKET } from './tables/items';
import { MODE_HEADS } from './tables/look';

/*
 * The shops of game modes, each with its own currency and specialities: the pieces of one hero, weapons, or things for
 * pets. A price is the item's worth in diamonds times `rate`. A day of play earns enough for goods worth about sixty
 * diamonds.
 */

const WEAPON_PIECE = 20;
const { piece: PIECE, legendTicket, ticket, weapon, stone, pill, note } = worth;

type Offer = [item: Asset, worth: number, most?: number];
interface ModeShop {
  id: number;
  /** The system to which the shop belongs, and the shop's name. */
  system: number;
  name: string;
  money: ASSET;
  /** The price of goods worth one diamond. */
  rate: number;
  /** New ones come last: sales are counted by their places. */
  offers: Offer[];
}

const hero = (family: number): Offer => [[ASSET.hpic, family, 1], PIECE, 30];
const thing = (id: number, amount: number, value: number, most: number): Offer => [
  [ASSET.item, id, amount],
  amount * value,
  most,
];
const tickets = (kind: number, value: number, most: number): Offer => [[ASSET.zhs, kind, 1], value, most];
const box = (kind: number, value: number, most: number): Offer => [[ASSET.box, kind, 1], value, most];
/** A day's worth of what every hero needs, in most shops. */
const coins = (most: number): Offer => box(BOX.eightHoursOfCoins, 8 * worth.coinHours, most);
const experience = (most: number): Offer => box(BOX.eightHoursOfExperience, 8 * worth.hexpHours, most);
/** All equipment of some pets. */
const petPieces = (...pets: number[]): Offer[] =>
  pets.flatMap((pet) =>
    [1, 2, 3, 4].map((place): Offer => [[ASSET.beastEquip, pet * 10 + place, 1], 120, 2]),
  );
const head = (id: number, value: number): Offer => [[ASSET.roleHead, id, 1], value, 1];

export const modeShops: readonly ModeShop[] = [
  {
    id: 302,
    system: SysDefine.S25,
    name: '竞技商店',
    money: ASSET.jjjf,
    rate: 2,
    offers: [
      hero(8),
      tickets(TICKET.legend, legendTicket, 1),
      thing(ITEM.stoneShard, 5, stone, 4),
      head(MODE_HEADS.arena, 600),
      tickets(TICKET.normal, ticket, 2),
      thing(ITEM.whetstone, 10, weapon, 4),
      coins(2),
      experience(2),
    ],
  },
  {
    id: 301,
    system: SysDefine.S4,
    name: '公会商店',
    money: ASSET.armyCoin,
    rate: 1.5,
    offers: [
      hero(12),
      thing(ITEM.whetstone, 10, weapon, 6),
      tickets(TICKET.blessing, worth.blessing, 2),
      thing(ITEM.missionScroll, 1, 40, 5),
      head(MODE_HEADS.guild, 600),
      thing(ITEM.adTicket, 1, 10, 5),
      thing(ITEM.renameCard, 1, 120, 1),
      experience(2),
    ],
  },
  {
    id: 201,
    system: SysDefine.S22,
    name: '迷宫商店',
    money: ASSET.mazeCoin,
    rate: 1,
    offers: [
      hero(4),
      thing(ITEM.whetstone, 20, weapon, 6),
      thing(ITEM.hourGlass, 2, note, 5),
      tickets(TICKET.normal, ticket, 2),
      thing(ITEM.stoneShard, 5, stone, 4),
      thing(ITEM.missionScroll, 1, 40, 3),
      coins(2),
      experience(2),
    ],
  },
  {
    id: 702,
    system: SysDefine.S22,
    name: '神器商店',
    money: ASSET.yushi,
    rate: 0.25,
    offers: [
      ...legends.map(({ family }): Offer => [[ASSET.weaponPiece, family, 1], WEAPON_PIECE, 15]),
      thing(ITEM.whetstone, 20, weapon, 6),
      box(BOX.weaponPiece, WEAPON_PIECE, 20),
      thing(ITEM.hourGlass, 2, note, 5),
    ],
  },
  {
    id: 701,
    system: SysDefine.S22,
    name: '玉石商店',
    money: ASSET.yushi,
    rate: 0.25,
    offers: [
      ...legends.map(({ family }): Offer => [[ASSET.hpic, family, 2], 2 * PIECE, 10]),
      tickets(TICKET.normal, ticket, 4),
      tickets(TICKET.blessing, worth.blessing, 2),
      experience(4),
    ],
  },
  {
    id: 1001,
    system: SysDefine.S50,
    name: '神兽商店',
    money: ASSET.petPiont,
    rate: 0.5,
    offers: [
      ...petPieces(41, 42),
      thing(ITEM.petStar, 1, 10, 10),
      thing(ITEM.islandEnergy, 1, 20, 5),
      ...petPieces(43, 44, 45, 46),
    ],
  },
  {
    id: 1301,
    system: SysDefine.S26,
    name: '巅峰商店',
    money: ASSET.topArenaPoint,
    rate: 1,
    offers: [
      hero(20),
      thing(ITEM.starShard, 1, 30, 10),
      tickets(TICKET.legend, legendTicket, 1),
      head(MODE_HEADS.peak, 600),
      // a legend with five stars, of a country that the player chooses
      thing(ITEM.countryHero, 1, 3000, 1),
      tickets(TICKET.blessing, worth.blessing, 2),
      thing(ITEM.whetstone, 20, weapon, 4),
      experience(2),
    ],
  },
  {
    id: 801,
    system: SysDefine.S57,
    name: '神战商店',
    money: ASSET.topWarCoin,
    rate: 1,
    offers: [
      hero(16),
      tickets(TICKET.legend, legendTicket, 1),
      head(MODE_HEADS.godWar, 600),
      box(BOX.weaponPiece, WEAPON_PIECE, 20),
      thing(ITEM.starShard, 1, 30, 10),
      thing(ITEM.whetstone, 20, weapon, 4),
      coins(4),
      experience(4),
    ],
  },
  {
    id: 802,
    system: SysDefine.S99,
    name: '跨服神战商店',
    money: ASSET.topWarCrossCoin,
    rate: 1,
    offers: [
      hero(20),
      box(BOX.weaponPiece, WEAPON_PIECE, 20),
      thing(ITEM.feather, 1, 300, 1),
      tickets(TICKET.legend, legendTicket, 1),
      thing(ITEM.starShard, 1, 30, 10),
      [[ASSET.medicinalPowder, PILL.all, 1], 3 * pill, 10],
      coins(4),
      experience(4),
    ],
  },
  {
    id: 901,
    system: SysDefine.S60,
    name: '斗智商店',
    money: ASSET.intelligence,
    rate: 1,
    offers: [
      thing(ITEM.altarStone, 1, 20, 10),
      [[ASSET.medicinalPowder, PILL.all, 1], 3 * pill, 10],
      box(BOX.heroPiece, PIECE, 20),
      head(MODE_HEADS.wits, 400),
      thing(ITEM.stoneShard, 5, stone, 4),
      thing(ITEM.hourGlass, 2, note, 5),
      coins(4),
      experience(4),
    ],
  },
];

/** Groups of shops that share a page, with the page's picture. */
export const modeShopPages: readonly { shopId: number[]; shopIcon: string }[] = [
  { shopId: [302, 1301], shopIcon: 'arena{0}' },
  { shopId: [301], shopIcon: 'shop{0}' },
  { shopId: [201, 702, 701], shopIcon: 'shop{0}' },
  { shopId: [1001], shopIcon: 'pets{0}' },
  { shopId: [801, 802], shopIcon: 'arena{0}' },
  { shopId: [901], shopIcon: 'shop{0}' },
];

/** For the server: the system that must be open for each shop. */
export const shopSystems = new Map(modeShops.map(({ id, system }) => [id, system]));

export const modeGoods: GoodsRow[] = modeShops.flatMap(({ id, money, rate, offers }) =>
  offers.map(([item, value, buyNum], at) => ({
    id: id * 1000 + at + 1,
    inShop: id,
    item,
    money,
    price: short(value * rate),
    buyNum,
    limitBuy: item[0] === ASSET.roleHead ? 1 : 0,
    recommend: at === 0 ? 1 : 0,
  })),
);
