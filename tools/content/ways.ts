import type { Content } from '../../content/content';
import { BOX, ITEM } from '../../content/tables/items';
import { ASSET } from '../../src/base/ASSET';
import { EVENT_ITEM } from '../../src/base/ItemDefine';
import { ShopType } from '../../src/features/commerce/ShopDefine';

/*
 * Finds ways to screens that do not exist, items that players cannot get, and goods in shops that players cannot enter.
 * Each message names the table and its row.
 */

/**
 * Items without a way: gifts from the operator, boxes that are opened automatically, and pictures for choices or for
 * fields of a game.
 */
const FROM_NOWHERE: ReadonlySet<string> = new Set([
  ...[ITEM.renameCard, ITEM.formerAdTicket].map((id) => `${ASSET.item} ${id}`),
  ...[BOX.ofChoice, BOX.rechargeBox].map((id) => `${ASSET.box} ${id}`),
  ...[EVENT_ITEM.cards, EVENT_ITEM.raise].map((id) => `${ASSET.xFeather} ${id}`),
  `${ASSET.chickpoint} 0`,
]);

const lostWays = ({ AchieveWay = [] }: Content, opens: (sysId: number) => boolean): string[] =>
  AchieveWay.filter(({ gotoUi }) => !opens(gotoUi)).map(
    ({ wayId, gotoUi }) => `AchieveWay ${wayId}: nothing opens for ${gotoUi}`,
  );

function lostThings({ item, money, gaine, Weapon, BeastsLoftEquip, MLineitemOrgan }: Content): string[] {
  const rows = [
    ...[...item!, ...money!, ...gaine!, ...MLineitemOrgan!].map(({ item_id, sub_id, get }) => ({
      name: `${item_id} ${sub_id}`,
      get,
    })),
    ...Weapon!.map(({ id, get }) => ({ name: `${ASSET.weapon} ${id}`, get })),
    ...BeastsLoftEquip!.map(({ id, get }) => ({ name: `${ASSET.beastEquip} ${id}`, get })),
  ];
  return rows
    .filter(({ name, get }) => get.length === 0 && !FROM_NOWHERE.has(name))
    .map(({ name }) => `thing ${name}: comes from nowhere`);
}

/** Shops with a screen of their own. */
const APART: readonly ShopType[] = [ShopType.HonourShow, ShopType.MazeShow, ShopType.MazeEventShop];
/** A shop that no longer exists: its goods were paid for by watching advertisements. */
const CLOSED = ShopType.ADShop;

function lostGoods({ Goods, ShopUi, ceBoss, crossCeBoss, Mysterious, FeatherConfig }: Content): string[] {
  const entered = new Set<number>([
    ...ShopUi!.flatMap(({ shopId }) => shopId),
    ...[...ceBoss!, ...crossCeBoss!].map(({ shop }) => shop),
    ...Mysterious!.flatMap(({ shop, SPshop }) => [shop, SPshop]),
    ...FeatherConfig!.map(({ shopID }) => shopID),
    ...APART,
  ]);
  const asked = Object.values(ShopType).filter((id) => typeof id === 'number' && id !== CLOSED);
  return [
    ...asked.filter((id) => !entered.has(id as ShopType)).map((id) => `ShopUi: a button asks for shop ${id}`),
    ...Goods!.filter(({ inShop }) => !entered.has(inShop)).map(({ id }) => `Goods ${id}: nobody gets there`),
  ];
}

/** `opens` returns whether a system has a screen. */
export const checkWays = (content: Content, opens: (sysId: number) => boolean): string[] => [
  ...lostWays(content, opens),
  ...lostThings(content),
  ...lostGoods(content),
];
