import { isAwakened } from '../../features/heroes/rules/isAwakened';
import { Ref } from '../../base/Ref';
import { RefDataMgr } from '../../config/RefDataMgr';
import { format } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';

/** From so many tenths of a star on a hero has the next grade. */
const GRADES = [21, 50, 60, 80, 100, 101];
/** Icons use the colours of items, which begin two lower. */
const ICON_OFFSET = 2;

/** How a hero's stars colour his card, or his icon. */
export const getQualityByStar = (isCard: boolean, star: number): number =>
  GRADES.filter((from) => star >= from).length + 1 + (isCard ? 0 : ICON_OFFSET);

/** The ground of an item of that quality. */
export const getQualityBgUrl = (quality: number): string =>
  format(PathDefine.newIconQuality, String(quality).padStart(2, '0'));

export const getIconQualityBgUrl = (star: number): string => getQualityBgUrl(getQualityByStar(false, star));
export const getCardQualityBgUrl = (star: number): string =>
  format(PathDefine.heroQualityKuang, getQualityByStar(true, star));

const heroRow = (heroId: number) => RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);

/** The picture that a hero has with so many stars: he awakens at some point. */
export function pictureOf(heroId: number, star: number): string | undefined {
  const row = heroRow(heroId);
  return isAwakened(star) ? row?.familyImage1 : row?.familyImage;
}

/** A hero's head, or his portrait. */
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
