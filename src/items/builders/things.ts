import { ASSET } from '../../base/ASSET';
import { EVENT_ITEM } from '../../base/ItemDefine';
import { Ref } from '../../base/Ref';
import type { Asset } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { format } from '../../framework/common/format';
import { HeadHelper } from '../../ui/helpers/HeadHelper';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { BoxUserType } from '../../framework/hub/AssetDefine';
import { ItemQuality } from '../../framework/hub/GameDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { genAssetKeyByArray } from '../BagHelper';
import type { MixRow } from '../BagRef';
import { getCountryUrl, getQualityBgUrl } from './heroLooks';
import { Item, looksOf, textOf } from './Item';
import { genRecord } from './RecordBase';

const rowOf = (proId: number, subId: number): MixRow | undefined =>
  Item.getRaw(genAssetKeyByArray([proId, subId, 0]));
const numbers = (row: MixRow | undefined): number[] => (row?.parm ?? []) as number[];

/** An item that can replace any hero of a country as material. */
export const HeroSoul = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = rowOf(proId, subId);
    const [country = 1, star = 0] = numbers(row);
    const countryUrl = getCountryUrl(country);
    return genRecord({ proId, subId, num, ...looksOf(row), country, countryUrl, star });
  },
};

/** An item that can replace a hero of any country as material. */
export const HeroSoulR = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = rowOf(proId, subId);
    return genRecord({ proId, subId, num, ...looksOf(row), star: numbers(row)[1] ?? 0 });
  },
};

export const Box = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = rowOf(proId, subId);
    const useType = row?.useType ?? BoxUserType.all;
    const time = useType === BoxUserType.autoTime ? (row?.reward?.[0]?.[1] ?? 0) : 0;
    return genRecord({ proId, subId, num, ...looksOf(row), useType, time });
  },
  getRewardByHandup: (proId: number, subId: number): readonly Asset[] => rowOf(proId, subId)?.reward ?? [],
  getRaw: (key: string): MixRow | undefined => Item.getRaw(key),
};

export const StoneBox = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = rowOf(proId, subId);
    const iconUrl = row?.image ? format(PathDefine.heroIconStone, row.image) : '';
    const useType = row?.useType ?? BoxUserType.all;
    return genRecord({ proId, subId, num, ...looksOf(row), iconUrl, useType });
  },
};

/** A frame around a player's head. */
export const Frame = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = HeadHelper.inst.getBorderCfgById(subId);
    return genRecord({
      proId,
      subId,
      num,
      name: textOf(row?.name),
      dec: '',
      quality: ItemQuality.White,
      bgUrl: getQualityBgUrl(ItemQuality.White),
      iconUrl: row ? format(PathDefine.roleFrameUrl, row.picId) : '',
      kuangUrl: '',
      time: row?.time ?? 0,
      rank: row?.rank ?? 0,
    });
  },
};

export const RoleHead = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = HeadHelper.inst.getHeadCfgById(subId);
    return genRecord({
      proId,
      subId,
      num,
      name: textOf(row?.name),
      dec: '',
      quality: ItemQuality.Blue,
      bgUrl: getQualityBgUrl(ItemQuality.Blue),
      iconUrl: row ? HeadHelper.inst.getHeadIconUrl(subId) : '',
      kuangUrl: '',
    });
  },
  getHeadIcon: (picId: string): string => format(PathDefine.roleHeadUrl, picId),
};

/** Weapons for use on the board. */
export const XWeapon = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = XWeapon.getRaw(subId);
    const quality = row?.quality ?? 1;
    return genRecord({
      proId,
      subId,
      num,
      ...looksOf(row),
      bgUrl: XWeapon.getQualityBgUrl(quality),
      iconUrl: row ? XWeapon.getIconUrl(row.image) : '',
    });
  },
  getIconUrl: (image: string): string => format(PathDefine.xWeaponIcon, image),
  getQualityBgUrl: (quality: number): string => format(PathDefine.weaponSqQuality, quality),
  getRaw: (subId: number) => RefDataMgr.inst.getRefDic(Ref.MLineitemOrgan, 'sub_id')?.get(subId),
  /** The amount owned of one such weapon, or of all if there is no id. */
  has(subId = 0): number {
    const owned = GameModel.inst.MMBag.getProData(ASSET.xWeapon, true);
    const counted = subId ? owned.filter((item) => item.subId === subId).slice(0, 1) : owned;
    return counted.reduce((sum, { num }) => sum + num, 0);
  },
};

export const EquipNote = {
  gen(proId: number, subId: number, num: number): AssetInfo {
    const row = RefDataMgr.inst.getRefDic(Ref.collegeItem)?.get(subId);
    return genRecord({ proId, subId, num, ...looksOf(row) });
  },
};

/** Kinds whose items all share one row, whatever their id. */
export const SpeedUpRights = {
  gen: (proId: number, subId: number, num: number): AssetInfo =>
    genRecord({ proId, subId, num, ...looksOf(Item.getRaw(String(proId))) }),
};
export const BraveFreeNum = SpeedUpRights;

export const ChickenGift = {
  is: (proId: number, subId: number): boolean => proId === ASSET.xFeather && subId === EVENT_ITEM.chickenGift,
  gen: (proId: number, subId: number, num: number): AssetInfo =>
    genRecord({
      proId,
      subId,
      num,
      ...looksOf(Item.getRaw(Item.genKey(proId, subId))),
      bgUrl: PathDefine.chickenGiftBg,
    }),
};
