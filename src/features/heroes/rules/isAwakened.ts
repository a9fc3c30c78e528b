import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';

/** Whether a hero has enough stars for his awakened look. */
export const isAwakened = (star: number): boolean =>
  star >= (RefData.getParm(ConfigEnum.HeroClassByStar)?.[0] ?? Infinity);
