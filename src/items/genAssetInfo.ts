import { format } from '../framework/common/format';
import { TextLanguage } from '../framework/common/TextLanguage';
import { getHeroIconUrl } from './heroPictures';
import { PathDefine } from '../framework/loader/PathDefine';
import { RefDataMgr } from '../config/RefDataMgr';
import { ASSET } from '../base/ASSET';
import { Ref } from '../base/Ref';
import type { Asset } from '../base/tables';
import type { Rec } from '../net/schema/fields';
import type { AssetInfo, RewardRecord } from './AssetInfo';

type Look = Pick<AssetInfo, 'name' | 'quality' | 'iconUrl' | 'star'>;

/** From the elements of an asset as tables hold it: [kind, amount] or [kind, id, amount, parameter]. */
export function genAssetInfo(...asset: Asset): AssetInfo {
  const [proId, subId, num, param] = asset.length === 2 ? [asset[0], 0, asset[1]] : asset;
  return { proId: proId!, subId: subId!, num: num!, param, ...lookOf(proId!, subId!, param) };
}

export const genAssetInfoAry = (assets?: readonly Asset[] | null): AssetInfo[] =>
  (assets ?? []).map((asset) => genAssetInfo(...asset));

export const genAssetInfoAryByReward = (rewards?: readonly RewardRecord[] | null): AssetInfo[] =>
  (rewards ?? []).map(({ proId, subId, num }) => genAssetInfo(proId, subId, num));

/** Of items as the server sends them. Weapons differ from each other: each gets a record of its own. */
export const genAssetInfoAryByAssetItem = (items?: readonly Rec<'AssetItem'>[] | null): AssetInfo[] =>
  (items ?? []).flatMap(({ proId, subId, num, param }) =>
    proId === ASSET.weapon
      ? Array.from({ length: num }, () => genAssetInfo(proId, subId, 1, param))
      : [genAssetInfo(proId, subId, num, param)],
  );

/** Of things, money, heroes and their pieces; others are still nameless. */
function lookOf(proId: number, subId: number, param = 0): Look {
  const tables = RefDataMgr.inst;
  if (proId === ASSET.hpic) {
    const row = tables.getRefData(Ref.HeroPic)?.find(({ sub_id }) => sub_id === subId);
    if (row) return { ...textsOf(row), iconUrl: format(PathDefine.heroIcon, row.image) };
  }
  if (proId === ASSET.hero) {
    const hero = tables.getRefDic(Ref.Hero)?.get(subId);
    if (hero)
      return {
        name: TextLanguage.getText(hero.familyName),
        quality: hero.quality + 2,
        iconUrl: getHeroIconUrl(subId, 1),
        star: param || hero.baseStar,
      };
  }
  const rows = [...(tables.getRefData(Ref.item) ?? []), ...(tables.getRefData(Ref.money) ?? [])];
  const row = rows.find(({ item_id, sub_id }) => item_id === proId && sub_id === subId);
  return row
    ? { ...textsOf(row), iconUrl: format(PathDefine.iconItem, row.image) }
    : { name: '', quality: 1, iconUrl: '' };
}

const textsOf = (row: { item_name: number; quality: number }) => ({
  name: TextLanguage.getText(row.item_name),
  quality: row.quality,
});
