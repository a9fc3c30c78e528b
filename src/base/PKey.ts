/** The keys of a hero's property array: 42 numbers, index 0 always 0. Also column names of attribute rows. */
export enum PKey {
  /** Current health. */
  hp = 1,
  /** Attack. */
  damage = 2,
  /** Maximum health. */
  maxHp = 3,
  /** Reduces the additional damage of critical hits that the hero takes, in ten-thousandths. */
  vsCriticalHurt = 4,
  /** Defence. */
  phyDefence = 5,
  /** Additional damage, which only `godPhyDefence` reduces. */
  godDamage = 6,
  /** Defence against `godDamage`. */
  godPhyDefence = 7,
  /** Increases the damage of burns that the hero causes, in ten-thousandths. */
  burn = 8,
  /** Lowers the target's chance to block. */
  vsBlock = 9,
  /** Raises the chance of critical hits. */
  critical = 10,
  /** Ticks from one attack to the next. */
  attackSpace = 11,
  /** Speed of movement, in field units per tick. */
  moveSpd = 12,
  /** Range of attacks, in field units. */
  attackRange = 13,
  /** Additional damage of critical hits, in ten-thousandths. */
  criticalHurt = 14,
  /** Raises the chance to dodge hits. */
  dodge = 15,
  /** Increases the damage of bleeding that the hero causes, in ten-thousandths. */
  bleed = 16,
  /** Reduces the damage of bleeding that the hero suffers, in ten-thousandths. */
  vsBleed = 17,
  /** Reduces the damage of burns that the hero suffers, in ten-thousandths. */
  vsBurn = 18,
  /** Raises the chance to block hits. */
  block = 19,
  /** Lowers the attacker's chance of critical hits. */
  vsCritical = 20,
  /** Chance to return a part of a hit's damage to the attacker, in ten-thousandths. Only in PvP. */
  bounce = 21,
  /** Chance to heal by a part of the damage dealt, in ten-thousandths. Only in PvP. */
  hematophagia = 22,
  /** Chance of one more point whenever the hero gains power for skills, in ten-thousandths. Only in PvP. */
  power = 23,
  /** Chance of a second basic attack, in ten-thousandths. Only in PvP. */
  combo = 24,
  /** Lowers the target's chance to dodge. */
  vsDodge = 25,
  /** Increases the damage dealt, in ten-thousandths. */
  buffAdd = 26,
  /** Reduces the damage taken, in ten-thousandths. */
  buffDel = 27,
  /** Increases the damage dealt, in ten-thousandths; multiplied with `buffAdd`. */
  effectAdd = 28,
  /** Reduces the damage taken, in ten-thousandths; multiplied with `buffDel`. */
  effectDel = 29,
  /** Raises `damage`, in ten-thousandths. */
  addDamage = 30,
  /** Raises `phyDefence`, in ten-thousandths. */
  addPhyDefence = 31,
  /** Raises `maxHp`, in ten-thousandths. */
  addHp = 32,
  /** Raises the attack of the equipped weapon, in ten-thousandths. */
  weaponDamage = 33,
  /** Raises the attack of the equipped helmet, in ten-thousandths. */
  helmetDamage = 34,
  /** Raises the health of the equipped weapon, in ten-thousandths. */
  weaponMaxHp = 35,
  /** Raises the health of the equipped armour, in ten-thousandths. */
  armorMaxHp = 36,
  /** Raises the health of the equipped boots, in ten-thousandths. */
  bootsMaxHp = 37,
  /** Raises the defence of the equipped helmet, in ten-thousandths. */
  helmetPhyDefence = 38,
  /** Raises the defence of the equipped armour, in ten-thousandths. */
  armorPhyDefence = 39,
  /** Raises the defence of the equipped boots, in ten-thousandths. */
  bootsPhyDefence = 40,
  /** In PvP, the fighter with more speed acts first. */
  speed = 41,
}

/** The same keys by name, in ascending order. */
export const PropKeys = Object.fromEntries(
  Object.entries(PKey).filter(([, key]) => typeof key === 'number'),
) as { readonly [Name in keyof typeof PKey]: (typeof PKey)[Name] };

export const PROP_START = 1;
export const PROP_END = 41;
