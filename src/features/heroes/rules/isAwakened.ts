import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';

/** From so many stars on a hero looks awakened. */
export const isAwakened = (star: number): boolean =>
  star >= (RefData.getParm(ConfigEnum.HeroClassByStar)?.[0] ?? Infinity);
