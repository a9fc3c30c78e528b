import { legends } from '../../content/cast';
import { ASSET } from '../../src/base/ASSET';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import type { Asset, ItemRow } from '../../src/base/tables';
import { BoxUserType, CALLED_STAR, ItemSubType } from '../../src/base/ItemDefine';
import type { Rec } from '../../src/net/schema/fields';
import { pick } from '../draws';
import type { GameServer } from '../GameServer';
import { on, refuse } from '../handlers';
import type { Player } from '../Player';
import { Refused } from '../refusals';
import { itemRow, rowsOf } from '../tables';
import { gain, pay, timesOf } from './bag';
import { idleOutputOf } from '../features/campaign/campaign';

/* What players do with the things of their bag. A request names one kind of thing, and how many of it. */

type Item = Rec<'AssetItem'>;

/** Most items used at once: clients let players choose no more. */
const MOST = 1_000_000;

function checked(item: Item | null | undefined): Item {
  const isWhole = item && Number.isInteger(item.num) && item.num > 0 && item.num <= MOST;
  if (!isWhole) refuse();
  return item;
}

/** What a box gives: everything in it, one thing by chance or by choice, or idle rewards for the box's time. */
function contentOf(player: Player, server: GameServer, item: Item, { useType, reward }: ItemRow): Asset[] {
  const { num } = item;
  if (useType === BoxUserType.autoTime) {
    const [[kind, seconds]] = reward as [[ASSET, number]];
    return idleOutputOf(player, kind, seconds).map((asset) => timesOf(asset, num));
  }
  if (useType === BoxUserType.random) return Array.from({ length: num }, () => pick(reward, server.random()));
  if (useType !== BoxUserType.self) return reward.map((asset) => timesOf(asset, num));
  const chosen = reward[item.param - 1];
  if (!chosen) refuse();
  return [timesOf(chosen, num)];
}

on(PSC.useMany, (player, { data }, server) => {
  const item = checked(data[0]);
  const row = itemRow(item.proId, item.subId);
  if (data.length !== 1 || !row || row.use === 0 || row.reward.length === 0) refuse();
  if (row.levelRequest > player.data.role.level) refuse(Refused.early);
  const content = contentOf(player, server, item, row);
  pay(player, [[item.proId, item.subId, item.num]]);
  return { rewards: gain(player, content) };
});

/** Calls a hero of the country that the player has chosen. */
on(PSC.useAsset, (player, { data }, server) => {
  const item = checked(data);
  const countries =
    item.subId === ItemSubType.CountryHero &&
    item.proId === ASSET.item &&
    itemRow(item.proId, item.subId)?.parm;
  const [country] = (countries && (countries as number[][])[item.param - 1]) || [];
  const called = legends.filter((hero) => hero.country === country);
  if (called.length === 0 || item.num !== 1) refuse();
  pay(player, [[item.proId, item.subId, 1]]);
  const { family } = pick(called, server.random());
  return { rewards: gain(player, [[ASSET.hero, family, 1, CALLED_STAR]]) };
});

on(PSC.saleAsset, (player, { data }) => {
  const item = checked(data);
  const price = itemRow(item.proId, item.subId)?.cost ?? 0;
  if (price <= 0) refuse();
  pay(player, [[item.proId, item.subId, item.num]]);
  return { rewards: gain(player, [[ASSET.coin, price * item.num]]) };
});

/** Joins pieces into whole heroes or weapons; refuses a number of pieces that would leave some over. */
function join(player: Player, item: Item, upgradeNum: number, [kind, id]: [ASSET, number]): Item[] {
  const count = item.num / upgradeNum;
  if (!Number.isInteger(count)) refuse();
  pay(player, [[item.proId, item.subId, item.num]]);
  return gain(player, [[kind, id, count]]);
}

on(PSC.compHero, (player, { data }) => {
  const item = checked(data);
  const row = item.proId === ASSET.hpic && rowsOf(Ref.HeroPic, 'sub_id').get(item.subId);
  if (!row) refuse();
  return { heroes: join(player, item, row.upgradeNum, [ASSET.hero, row.heroId]) };
});

on(PSC.compWeapon, (player, { data }) => {
  const item = checked(data);
  const row = item.proId === ASSET.weaponPiece && rowsOf(Ref.weaponPiece, 'sub_id').get(item.subId);
  if (!row) refuse();
  return { weapons: join(player, item, row.upgradeNum, [ASSET.weapon, row.weaponId]) };
});
