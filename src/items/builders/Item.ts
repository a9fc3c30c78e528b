import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { genAssetKeyByArray } from '../BagHelper';
import { BagRef, type MixRow } from '../BagRef';
import { getQualityBgUrl } from './heroLooks';
import { genRecord } from './RecordBase';

type Words = Pick<MixRow, 'item_name' | 'item_des'>;

/** The text of an id; "" if there is no id. */
export const textOf = (id: number | string | undefined): string =>
  id ? TextLanguage.getText(Number(id)) : '';

export const textsOf = (row: Words | undefined) => ({
  name: textOf(row?.item_name),
  dec: textOf(row?.item_des),
});

/** The fields that nearly all kinds of items share. If the row is missing, they have default values. */
export const looksOf = (row: (Words & Partial<Pick<MixRow, 'quality' | 'image'>>) | undefined) => ({
  ...textsOf(row),
  quality: row?.quality ?? 1,
  bgUrl: getQualityBgUrl(row?.quality ?? 1),
  iconUrl: Item.getIconUrl(row?.image),
  kuangUrl: '',
});

/** Creates records of items, currencies and all kinds that have no builder of their own. */
export const Item = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = Item.getRaw(Item.genKey(proId, subId));
    const record = genRecord({ proId, subId, num, ...looksOf(row) });
    return row?.effect ? record.addAnim('ItemTx') : record;
  },

  genKey: (proId: number, subId?: number): string =>
    genAssetKeyByArray(subId ? [proId, subId, 0] : [proId, 0]),

  getQualityBgUrl,
  getIconUrl: (image?: string): string => (image ? format(PathDefine.iconItem, image) : ''),
  getKuangUrl: (_quality: number): string => '',
  getRaw: (key: string): MixRow | undefined => BagRef.inst.getMixRefByKey(key),
  has: (proId: number, subId?: number): number =>
    GameModel.inst.MMBag.getNumByAssetKey(Item.genKey(proId, subId)),
};
