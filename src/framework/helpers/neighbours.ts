import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { ASSET } from '../../base/ASSET';
import { ConfigEnum } from '../../base/ConfigEnum';
import { Ref } from '../../base/Ref';
import type { Asset } from '../../base/tables';
import { GameModel } from '../../models/GameModel';
import { format } from '../common/format';
import { PathDefine } from '../loader/PathDefine';

/*
 * The little that the helpers need of the items' own folder, which is still to come and will be imported in its place.
 */

/** Of an asset [kind, amount] or [kind, id, amount, ...]. */
const subIdOf = (asset: Asset): number => (asset.length > 2 ? asset[1]! : 0);
export const amountOf = (asset: Asset): number => (asset.length > 2 ? asset[2]! : asset[1]!);

/** How much the player owns of something. */
export function getAssetHas(...asset: Asset): number {
  const { MMBag } = GameModel.inst;
  const proId = asset[0] as ASSET;
  if (proId === ASSET.coin) return MMBag.coin;
  if (proId === ASSET.diamond) return MMBag.diamond;
  if (proId === ASSET.jjjf) return MMBag.jjjf;
  if (proId === ASSET.hexp) return MMBag.hexp;
  return MMBag.getProData(proId).find(({ subId }) => subId === subIdOf(asset))?.num ?? 0;
}

/** A hero's head, as he looks with so many stars. */
export const getHeroIconUrl = (heroId: number, star: number): string =>
  heroPicture(PathDefine.heroIcon, heroId, star);

/** A hero's portrait. */
export const getPVPIconUrl = (heroId: number, star: number): string =>
  heroPicture(PathDefine.heroCardIcon, heroId, star);

function heroPicture(pattern: string, heroId: number, star: number): string {
  const hero = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);
  const awakened = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroClassByStar)?.[0] ?? Infinity;
  return hero ? format(pattern, star >= awakened ? hero.familyImage1 : hero.familyImage) : '';
}

/** A hero's card with a level and stars that are not those of an own one. */
export const genCardDetailCustom = (subId: number, lv: number, star: number) => ({
  proId: ASSET.hero,
  subId,
  num: 1,
  card: true,
  lv,
  star,
});
