import { PKey } from '../../base/PKey';
import { IS_NUM_VALUE } from '../../framework/common/values';

/** Properties that are percentages; their values are in hundredths of a percent. */
const RATES: ReadonlySet<PKey> = new Set([
  PKey.criticalHurt,
  PKey.vsCriticalHurt,
  PKey.bounce,
  PKey.hematophagia,
  PKey.power,
  PKey.combo,
  PKey.addDamage,
  PKey.addPhyDefence,
  PKey.addHp,
  PKey.burn,
  PKey.bleed,
  PKey.vsBleed,
  PKey.vsBurn,
  PKey.buffAdd,
  PKey.buffDel,
  PKey.effectAdd,
  PKey.effectDel,
  PKey.weaponDamage,
  PKey.helmetDamage,
  PKey.weaponMaxHp,
  PKey.armorMaxHp,
  PKey.bootsMaxHp,
  PKey.helmetPhyDefence,
  PKey.armorPhyDefence,
  PKey.bootsPhyDefence,
]);

/** A value as shown in tables: 12.50% or 1250. */
export function getPropValueStr(key: PKey, value: unknown): string {
  const number = IS_NUM_VALUE(value) ? value : 0;
  return RATES.has(key) ? getMilRatioPropValueStr(key, number) : String(number);
}

/** Formats any value as a percentage; the key is not used. */
export const getMilRatioPropValueStr = (_key: PKey, value: number): string => `${(value / 100).toFixed(2)}%`;
