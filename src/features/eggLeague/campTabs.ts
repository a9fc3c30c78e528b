import { EggLeagueCamp } from '../../base/Define';
import { SysDefine } from '../../base/SysDefine';

/** System id of a camp's tab; without a camp, that of the egg camp. */
export function campTabOf(isCross: boolean, camp: number | undefined): number {
  if (camp === EggLeagueCamp.Chicken)
    return isCross ? SysDefine.CrossEggUnionChickenCamp : SysDefine.EggUnionChickenCamp;
  return isCross ? SysDefine.CrossEggUnionEggCamp : SysDefine.EggUnionEggCamp;
}
