import { ASSET } from '../../base/ASSET';
import { Ref } from '../../base/Ref';
import type { HeroRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { format } from '../../framework/common/format';
import { LQualityColor, QualityColor } from '../../framework/hub/GameDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import {
  getCardQualityBgUrl,
  getCountryUrl,
  getIconQualityBgUrl,
  getIconUrl,
  getPVPIconUrl,
  getQualityByStar,
  getQuaTagUrl,
  GRADES_BELOW_HEROES,
} from './heroLooks';
import { textOf } from './Item';
import { copyRecord, genRecord } from './RecordBase';

const ATTACKS = [
  '',
  PathDefine.commonHead.img.atkType_1_png.spriteFrame,
  PathDefine.commonHead.img.atkType_2_png.spriteFrame,
  PathDefine.commonHead.img.atkType_3_png.spriteFrame,
];

/** The data of a particular hero. */
interface HeroData {
  id: number;
  star: number;
  lv: number;
  eid?: number;
}

const rowOf = (heroId: number): HeroRow | undefined => RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);

/** Sets the background and the picture of a card or icon. */
function dress(record: AssetInfo, card: boolean): AssetInfo {
  const star = record.star ?? 0;
  record.card = card;
  record.bgUrl = card ? getCardQualityBgUrl(star) : getIconQualityBgUrl(star);
  record.iconUrl = getIconUrl(record.subId, card, star);
  return record;
}

function gen(proId: number, heroId: number, num: number, star: number | undefined, card: boolean): AssetInfo {
  const row = rowOf(heroId);
  const country = row?.country ?? 1;
  const atkType = row?.atkType ?? 0;
  const record = genRecord({
    proId,
    subId: heroId,
    num,
    name: textOf(row?.familyName),
    dec: textOf(row?.familyDes),
    quality: row?.quality ?? 1,
    bgUrl: '',
    iconUrl: '',
    star: star || (row?.baseStar ?? 0),
    country,
    countryUrl: getCountryUrl(country),
    atkType,
    atkTypeUrl: Hero.getAtkTypeUrl(atkType),
    quaTag: row?.heroLabel ?? 0,
    quaTagUrl: row ? getQuaTagUrl(row.heroLabel) : '',
  });
  return dress(record, card);
}

function genOwned(eid: number, flag: boolean, card: boolean): AssetInfo {
  const { MHero, MAltar } = GameModel.inst;
  const record = gen(ASSET.hero, MHero.getHeroId(eid), 1, MHero.getHeroStar(eid), card);
  return Object.assign(record, { eid, lv: MHero.getHeroLv(eid, flag), isAltar: MAltar.isAltar(eid) });
}

const genData = ({ id, star, eid, lv }: HeroData, card: boolean): AssetInfo =>
  Object.assign(gen(ASSET.hero, id, 1, star, card), {
    eid,
    lv,
    isAltar: eid !== undefined && GameModel.inst.MAltar.isAltar(eid),
  });

const genLevel = (heroId: number, lv: number, star: number | undefined, card: boolean): AssetInfo =>
  Object.assign(gen(ASSET.hero, heroId, 1, star, card), { lv, isAltar: false });

/** A record that stands for any hero of a country, for instance in a choice. */
const genAny = (
  heroId: number,
  star: number,
  country: number,
  num: number,
  quality: number,
  card: boolean,
): AssetInfo =>
  Object.assign(gen(ASSET.hero, heroId, num, star, card), {
    quality,
    country,
    countryUrl: getCountryUrl(country),
  });

/** Creates records of heroes, as square icons or as upright cards. */
export const Hero = {
  gen: (proId: number, heroId: number, num: number, star?: number) => gen(proId, heroId, num, star, false),
  genCard: (proId: number, heroId: number, num: number, star?: number) => gen(proId, heroId, num, star, true),

  /** The record of an owned hero. With `flag`, a hero in the altar has his own level, not the altar's. */
  genDetailWithEid: (eid: number, flag = false) => genOwned(eid, flag, false),
  genCardDetailWithEid: (eid: number, flag = false) => genOwned(eid, flag, true),
  genDetailByIIHero: (hero: HeroData) => genData(hero, false),
  genCardDetailByIIHero: (hero: HeroData) => genData(hero, true),
  genDetailCustom: (heroId: number, lv = 1, star?: number) => genLevel(heroId, lv, star, false),
  genCardDetailCustom: (heroId: number, lv = 1, star?: number) => genLevel(heroId, lv, star, true),
  genCustom: (heroId: number, star: number, country: number, num: number, quality: number) =>
    genAny(heroId, star, country, num, quality, false),
  genCardCustom: (heroId: number, star: number, country: number, num: number, quality: number) =>
    genAny(heroId, star, country, num, quality, true),

  toCard: (record: AssetInfo | null | undefined) => (record ? dress(copyRecord(record), true) : undefined),
  toIcon: (record: AssetInfo | null | undefined) => (record ? dress(copyRecord(record), false) : undefined),
  applyDyToDetail: (record: AssetInfo, { lv, star }: { lv: number; star: number }) =>
    dress(Object.assign(record, { lv, star }), record.card ?? false),

  getQualityByStar,
  getIconQualityBgUrl,
  getCardQualityBgUrl,
  getIconUrl,
  getPVPIconUrl,
  getCountryUrl,
  getQuaTagUrl,
  getAtkTypeUrl: (type: number): string => ATTACKS[type] ?? '',
  getHeroSkill: (skillId: number): string =>
    format(PathDefine.skillIcon, RefDataMgr.inst.getRefDic(Ref.SKILL_RAW)?.get(skillId)?.c ?? ''),
  getHeroSkill8: (heroId: number) => rowOf(heroId)?.skill8,
  getStaticPicUrl: (heroId: number): string => {
    const picture = rowOf(heroId)?.familyImage;
    return picture ? format(PathDefine.heroStaticPic, picture) : format(PathDefine.iconItem, 'xiangzi_53');
  },
  getHeroName: (heroId: number): string => textOf(rowOf(heroId)?.familyName),
  getHeroQuality: (heroId: number): number => rowOf(heroId)?.quality ?? 1,
  getLColorByQuality: (quality: number): string => LQualityColor[quality + GRADES_BELOW_HEROES] ?? '',
  getColorByQuality: (quality: number): string => QualityColor[quality + GRADES_BELOW_HEROES] ?? '',
};
