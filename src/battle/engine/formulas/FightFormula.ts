import { PKey } from '../../../base/PKey';

export interface SkillCoefficient {
  /** The skill's damage in ten-thousandths. */
  skill_coef: number;
  /** 1 for a critical hit. */
  is_crit: number;
  skill_injure?: number;
}

/**
 * Chances and amounts of a hit, from the property arrays of two units. Every machine that replays a battle must get
 * exactly the same numbers: do not rearrange any expression.
 */
export class FightFormula {
  static CalcInjureAndCure(
    atk: number[],
    def: number[],
    skill: SkillCoefficient,
  ): { injure: number; cure: number } {
    let cure = Math.floor(
      (skill.skill_coef / 10000) *
        atk[PKey.damage] *
        (1 + atk[PKey.buffAdd] / 10000) *
        (1 + atk[PKey.effectAdd] / 10000),
    );
    if (skill.is_crit === 1) cure = Math.floor(cure * (1 + atk[PKey.criticalHurt] / 10000));
    const injure = FightFormula.CalcInjure(atk, def, skill.skill_coef, skill.is_crit === 1);
    return { injure, cure: cure + atk[PKey.godDamage] };
  }

  /** Only the damage, without the cure */
  static CalcInjure(atk: number[], def: number[], skillCoefficient: number, isCrit: boolean): number {
    let injure = Math.floor(
      (skillCoefficient / 10000) * base(atk, def) * buffTerm(atk, def) * effectTerm(atk, def),
    );
    if (isCrit) {
      const bonus = atk[PKey.criticalHurt] / 10000 - def[PKey.vsCriticalHurt] / 10000;
      injure = Math.floor(injure * (1 + Math.max(bonus, 0)));
    }
    const god = Math.max(atk[PKey.godDamage] - def[PKey.godPhyDefence], 0);
    return Math.max(injure + god, 0);
  }

  /** The chance of a critical hit, 0 to 100, from the attacker's `critical` and the target's `vsCritical`. */
  static CalcCritRate(critical: number, vsCritical: number): number {
    return rate(critical, vsCritical, 3);
  }

  /** The chance to dodge. The attacker's value comes first. */
  static CalcDodgeRate(vsDodge: number, dodge: number): number {
    return rate(dodge, vsDodge, 6);
  }

  /** The chance to block. The attacker's value comes first. */
  static CalcBlockRate(vsBlock: number, block: number): number {
    return rate(block, vsBlock, 6);
  }

  /** `coefficient` in ten-thousandths. */
  static CalcBurnInjure(atk: number[], def: number[], coefficient: number, factor: number): number {
    return damageOverTime(atk, def, coefficient, factor, PKey.burn, PKey.vsBurn);
  }

  /** `coefficient` in ten-thousandths. */
  static CalcBleedInjure(atk: number[], def: number[], coefficient: number, factor: number): number {
    return damageOverTime(atk, def, coefficient, factor, PKey.bleed, PKey.vsBleed);
  }

  static CalcBounceInjure(amount: number): number {
    return 0.2 * amount;
  }

  static CalcHematophagia(amount: number): number {
    return 0.2 * amount;
  }
}

function base(atk: number[], def: number[]): number {
  const damage = atk[PKey.damage];
  return Math.max(damage - 0.2 * def[PKey.phyDefence], 10, 0.2 * damage);
}

function buffTerm(atk: number[], def: number[]): number {
  return Math.max(1 + atk[PKey.buffAdd] / 10000 - def[PKey.buffDel] / 10000, 0.5);
}

function effectTerm(atk: number[], def: number[]): number {
  return Math.max(1 + atk[PKey.effectAdd] / 10000 - def[PKey.effectDel] / 10000, 0.5);
}

function damageOverTime(
  atk: number[],
  def: number[],
  coefficient: number,
  factor: number,
  key: PKey,
  vsKey: PKey,
): number {
  const ownTerm = 1 + atk[key] / 10000 - def[vsKey] / 10000;
  const hit = (coefficient / 10000) * base(atk, def) * buffTerm(atk, def) * effectTerm(atk, def);
  return Math.floor(hit * ownTerm * factor);
}

/**
 * A chance in per cent: the difference of the two values or, if their weighted sum exceeds 10000, the share of `value`
 * in that sum
 */
function rate(value: number, counter: number, weight: number): number {
  const ratio = Math.max(value, 1) / Math.max(1 + value + weight * counter, 0.0001);
  const share = ratio > value / 10000 ? Math.max((value - counter) / 10000, 0) : ratio;
  return Math.ceil(Math.min(100 * share, 100));
}
