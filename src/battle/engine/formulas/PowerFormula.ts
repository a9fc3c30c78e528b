import { PKey } from '../../../base/PKey';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { BattleMode } from '../defs/DuelEnums';
import type { PowerCoefRow } from '../defs/rows';
import { wholePower } from './PropUtils';

const DIVISOR = 1.788;

/**
 * Scores a property array with the coefficients of the power table. Battles compare these scores, so the order of the
 * terms in each sum must not change.
 */
export class PowerFormula {
  /** The power of a unit in a battle; in PvE it falls with the unit's health. */
  static CalcPower(ary: number[], _grade: number, mode: BattleMode): number {
    const coef = coefficients();
    if (mode !== BattleMode.pve) return Math.floor(total(pvpCore(ary, coef), ary, coef));
    const core = weigh(ary[PKey.damage], ary[PKey.phyDefence], ary[PKey.maxHp], coef);
    const health = ary[PKey.maxHp] === 0 ? 1 : ary[PKey.hp] / ary[PKey.maxHp];
    return Math.floor((total(core, ary, coef) * (1 + health)) / 2);
  }

  /** The power of an array that is not yet scaled by grade; `bonus` raises max hp and damage, in per cent. */
  static CalcPower2(ary: number[], grade: number, mode: BattleMode, bonus = 0): number {
    const coef = coefficients();
    if (mode !== BattleMode.pve) return Math.floor(total(pvpCore(ary, coef), ary, coef));
    const maxHp = Math.ceil(ary[PKey.maxHp] * wholePower(2.8, grade - 1));
    const damage = Math.ceil(ary[PKey.damage] * wholePower(1.4, grade - 1));
    const defence = Math.ceil(ary[PKey.phyDefence] * wholePower(1.4, grade - 1));
    const core = weigh(damage + damage * bonus * 0.01, defence, maxHp + maxHp * bonus * 0.01, coef);
    return Math.floor(total(core, ary, coef));
  }

  static CalcEquipPower(ary: number[]): number {
    return Math.floor(pvpCore(ary, coefficients()) / DIVISOR);
  }

  static CalcWeaponPower(ary: number[]): number {
    return Math.floor(itemSum(ary, coefficients()) / DIVISOR);
  }

  /** The only score that includes the percentage keys */
  static CalcStonePower(ary: number[]): number {
    const coef = coefficients();
    const percentages =
      ary[PKey.addDamage] * coef.X + ary[PKey.addPhyDefence] * coef.Y + ary[PKey.addHp] * coef.Z;
    return Math.floor((itemSum(ary, coef) + percentages) / DIVISOR);
  }
}

function coefficients(): PowerCoefRow {
  return DuelDataMgr.PowerCoefRef!.get(1)!;
}

function weigh(damage: number, defence: number, maxHp: number, coef: PowerCoefRow): number {
  return damage * coef.A + defence * coef.B + maxHp * coef.C;
}

function pvpCore(ary: number[], coef: PowerCoefRow): number {
  const damage = Math.ceil(1.4 * ary[PKey.damage]);
  const defence = Math.ceil(1.4 * ary[PKey.phyDefence]);
  const maxHp = Math.ceil(2.8 * ary[PKey.maxHp]);
  return weigh(damage, defence, maxHp, coef);
}

function total(core: number, ary: number[], coef: PowerCoefRow): number {
  const god = ary[PKey.godDamage] * coef.D + ary[PKey.godPhyDefence] * coef.E;
  return addOthers(core + god, ary, coef) / DIVISOR;
}

/** For items, both god values count separately. */
function itemSum(ary: number[], coef: PowerCoefRow): number {
  const core = pvpCore(ary, coef) + ary[PKey.godDamage] * coef.D + ary[PKey.godPhyDefence] * coef.E;
  return addOthers(core, ary, coef);
}

function addOthers(core: number, ary: number[], coef: PowerCoefRow): number {
  const rates =
    ary[PKey.critical] +
    ary[PKey.vsCritical] +
    ary[PKey.dodge] +
    ary[PKey.vsDodge] +
    ary[PKey.block] +
    ary[PKey.vsBlock];
  const criticalHurt = ary[PKey.criticalHurt] + ary[PKey.vsCriticalHurt];
  const specials = ary[PKey.bounce] + ary[PKey.hematophagia] + ary[PKey.power] + ary[PKey.combo];
  return core + rates * coef.F + criticalHurt * coef.G + specials * coef.H + ary[PKey.speed] * coef.I;
}
