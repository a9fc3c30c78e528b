import { isAwakened } from '../../features/heroes/rules/isAwakened';
import { Ref } from '../../base/Ref';
import { RefDataMgr } from '../../config/RefDataMgr';
import { format } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';

/** The star values, in tenths, at which a hero reaches the next quality grade. */
const GRADES = [21, 50, 60, 80, 100, 101];
/** Items have two quality grades below the lowest one of heroes. */
export const GRADES_BELOW_HEROES = 2;

/** The quality grade of a hero's card or icon, by his stars. Icons use the grades of items. */
export const getQualityByStar = (isCard: boolean, star: number): number =>
  GRADES.filter((from) => star >= from).length + 1 + (isCard ? 0 : GRADES_BELOW_HEROES);

/** The background of an item of this quality. */
export const getQualityBgUrl = (quality: number): string =>
  format(PathDefine.newIconQuality, String(quality).padStart(2, '0'));

export const getIconQualityBgUrl = (star: number): string => getQualityBgUrl(getQualityByStar(false, star));
export const getCardQualityBgUrl = (star: number): string =>
  format(PathDefine.heroQualityKuang, getQualityByStar(true, star));

const heroRow = (heroId: number) => RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);

/** The picture of a hero with this many stars: it changes when he awakens. */
export function pictureOf(heroId: number, star: number): string | undefined {
  const row = heroRow(heroId);
  return isAwakened(star) ? row?.familyImage1 : row?.familyImage;
}

/** The picture of a hero's head, or his portrait for a card. */
export function getIconUrl(heroId: number, isCard = false, star = 0): string {
  const picture = pictureOf(heroId, star);
  return picture
    ? format(isCard ? PathDefine.heroCardIcon : PathDefine.heroIcon, picture)
    : PathDefine.defaultHeroIcon;
}

export const getPVPIconUrl = (heroId: number, star = 0): string => getIconUrl(heroId, true, star);

export const getCountryUrl = (country: number): string =>
  country < 0 ? '' : format(PathDefine.heroCountry, country);

export const getQuaTagUrl = (label: number): string =>
  label < 0 ? '' : format(PathDefine.heroQuaTag, label);
