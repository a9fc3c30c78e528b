import { PKey } from '../../../base/PKey';
import { BeastUtil } from './BeastUtil';
import { HeroUtil } from './HeroUtil';
import {
  addPropary,
  ceilPropary,
  getAoePropary,
  getAttrPropary,
  type GroupMap,
  multiplyPropary,
  replacePropary,
  transPercentPropary,
} from './PropUtils';

export interface MonsterOptions {
  /** Scales the attribute row, in ten-thousandths: 10000 leaves it as it is. */
  eff?: number;
  /** Area bonuses by mask. */
  aoe?: GroupMap | null;
}

/** A monster's properties. */
export class MonsterUtil {
  /** The family's base values, replaced by those of an attribute row. */
  static getMonsterPropertyByAttrId(
    familyId: number,
    attrId: number,
    options: MonsterOptions = {},
  ): number[] {
    const own = getAttrPropary(attrId);
    if (options.eff) multiplyPropary(options.eff / 10000, own);
    const ary = replacePropary(own, HeroUtil.getHeroBaseProperty(familyId));
    if (options.aoe) addPropary(getAoePropary(options.aoe, BeastUtil.getBeastHeroType(familyId)), ary);
    transPercentPropary(ary);
    ary[PKey.hp] = ary[PKey.maxHp];
    return ceilPropary(ary);
  }
}
