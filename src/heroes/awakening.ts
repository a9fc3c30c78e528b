import { ConfigEnum } from '../base/ConfigEnum';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';

/*
 * Awakening begins where stars end.
 */

const STEP = 10;

const range = (): readonly [first: number, last: number] =>
  PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroAwakeStarQu) ?? [Infinity, Infinity];

export const isHeroUnlockAwake = (star: number): boolean => star >= range()[0];
export const isHeroEqualUnlockAwake = (star: number): boolean => star === range()[0];
export const isHeroAwakeMax = (star: number): boolean => star >= range()[1];

/** So many heroes of so many stars must the player have; empty when nothing is asked. */
export function getHeroAwakeCondition(star: number): readonly number[] {
  const conditions = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroAwakeCondition) ?? [];
  return conditions[(star - range()[0]) / STEP] ?? [];
}
