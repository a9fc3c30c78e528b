import { ASSET } from '../../src/base/ASSET';
import type { Asset, ItemRow } from '../../src/base/tables';
import { heroes } from '../cast';
import type { Content } from '../content';

const ITEM_TEXTS = 71100;
const MONEY_TEXTS = 73000;
const BOX_TEXTS = 73500;
const PIECE_TEXTS = 75000;

const row = (kind: number, subId: number, quality: number, texts: number, image: string): ItemRow => ({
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

/** Currencies lie in the purse, not in the bag. */
const money = (kind: ASSET, quality: number): ItemRow => ({
  ...row(kind, 0, quality, MONEY_TEXTS + kind * 10, `money_${kind}`),
  visable: 0,
});

/** Things of the bag by the name that other tables call them. */
export const ITEM = { recruitTicket: 1, legendTicket: 2, renameCard: 3, skipCard: 4, altarStone: 9 };

const thing = (id: number, quality: number) =>
  row(ASSET.item, id, quality, ITEM_TEXTS + id * 10, `item_${id}`);

const OPENED_BY_TIME = 4;
const HOUR = 3600;
/** Holds what idle heroes would bring home in so many hours. */
const timeBox = (subId: number, quality: number, kind: ASSET, hours: number): ItemRow => ({
  ...row(ASSET.box, subId, quality, BOX_TEXTS + subId * 10, `box_${subId}`),
  use: 1,
  useType: OPENED_BY_TIME,
  reward: [[kind, hours * HOUR]],
});

const PIECES_A_HERO = [0, 20, 40, 60];
const STAR_OF_PIECES = [0, 10, 20, 30];

export const coins = (amount: number): Asset => [ASSET.coin, amount];
export const diamonds = (amount: number): Asset => [ASSET.diamond, amount];

export default {
  item: [
    thing(ITEM.recruitTicket, 4),
    thing(ITEM.legendTicket, 5),
    thing(ITEM.renameCard, 3),
    thing(ITEM.skipCard, 3),
    thing(ITEM.altarStone, 4),
    timeBox(1, 3, ASSET.coin, 2),
    timeBox(2, 4, ASSET.coin, 8),
    timeBox(3, 3, ASSET.hexp, 2),
    timeBox(4, 4, ASSET.hexp, 8),
  ],
  money: [
    money(ASSET.diamond, 5),
    money(ASSET.coin, 3),
    money(ASSET.exp, 3),
    money(ASSET.hexp, 3),
    money(ASSET.qhs, 4),
    money(ASSET.jjjf, 4),
    money(ASSET.zhs, 4),
    money(ASSET.yh, 4),
    money(ASSET.point, 3),
    money(ASSET.vipExp, 4),
    money(ASSET.petPiont, 4),
  ],
  HeroPic: heroes.map(({ family, quality, country }) => ({
    sub_id: family,
    item_name: PIECE_TEXTS + family * 10,
    item_des: PIECE_TEXTS + family * 10 + 1,
    quality: quality + 2,
    star: STAR_OF_PIECES[quality],
    upgradeNum: PIECES_A_HERO[quality],
    useType: 1,
    heroId: family,
    poolId: 0,
    country,
    image: `${family}`,
  })),
} satisfies Content;
