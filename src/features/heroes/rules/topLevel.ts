import { ConfigEnum } from '../../../base/ConfigEnum';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import { starConverIndex } from './heroStars';

/** The highest level that a hero can reach with this star. */
export function topLevel(star: number): number {
  const last = RefData.getRefData(Ref.HeroLv)?.at(-1)?.heroLevel ?? 0;
  const tops = RefData.getParm(ConfigEnum.HeroStar2LvCeil) ?? [];
  return Math.min(last, tops[starConverIndex(star)] ?? tops.at(-1) ?? last);
}
