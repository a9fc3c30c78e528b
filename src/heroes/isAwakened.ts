import { ConfigEnum } from '../base/ConfigEnum';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';

/** From so many stars on a hero looks awakened. */
export function isAwakened(star: number): boolean {
  return star >= (PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroClassByStar)?.[0] ?? Infinity);
}
