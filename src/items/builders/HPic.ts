import { Ref } from '../../base/Ref';
import type { HeroPicRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { format } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { Hero } from './Hero';
import { getCountryUrl } from './heroLooks';
import { textsOf } from './Item';
import { genRecord } from './RecordBase';

function gen(proId: number, subId: number, num: number, card: boolean): AssetInfo {
  const row = HPic.getRef(subId);
  // Some pieces make a random hero of a country; these have their own picture.
  const hero = row?.poolId ? undefined : RefDataMgr.inst.getRefDic(Ref.Hero)?.get(row?.heroId ?? 0);
  const star = row?.star ?? 0;
  const country = (row?.poolId ? row.country : hero?.country) ?? 1;
  const atkType = (row?.poolId ? 1 : hero?.atkType) ?? 0;
  const icon = card && hero ? PathDefine.heroCardIcon : PathDefine.heroIcon;
  const picture = row?.poolId ? row.image : hero?.familyImage;
  const record = genRecord({
    proId,
    subId,
    num,
    ...textsOf(row),
    quality: row?.quality ?? 1,
    star,
    upgradeNum: row?.upgradeNum ?? 0,
    country,
    countryUrl: getCountryUrl(country),
    atkType,
    atkTypeUrl: Hero.getAtkTypeUrl(atkType),
    iconUrl: picture ? format(icon, picture) : PathDefine.defaultHeroIcon,
    bgUrl: card ? Hero.getCardQualityBgUrl(star) : Hero.getIconQualityBgUrl(star),
  });
  record.card = card;
  return record;
}

/** Pieces from which heroes are made. */
export const HPic = {
  gen: (proId: number, subId: number, num: number) => gen(proId, subId, num, false),
  genCard: (proId: number, subId: number, num: number) => gen(proId, subId, num, true),
  getRef: (subId: number): HeroPicRow | undefined =>
    RefDataMgr.inst.getRefDic(Ref.HeroPic, 'sub_id')?.get(subId),
  /** The number of heroes that can be made from this many pieces. */
  campNum: (subId: number, count: number): number => wholes(count, HPic.getRef(subId)?.upgradeNum),
  has: (proId: number, subId: number): number =>
    GameModel.inst.MMBag.getNumByStandardArray([proId, subId, 1]),
};

export const wholes = (count: number, needed: number | undefined): number =>
  needed ? Math.floor(count / needed) : 0;
