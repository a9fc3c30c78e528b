/** The keys of a hero's property array: 42 numbers, index 0 always 0. Also column names of attribute rows. */
export enum PKey {
  /** Health that is left. */
  hp = 1,
  /** Attack. */
  damage = 2,
  /** Health at the most. */
  maxHp = 3,
  /** Lessens the extra damage of critical hits taken, in ten-thousandths. */
  vsCriticalHurt = 4,
  /** Defence. */
  phyDefence = 5,
  /** Damage that only `godPhyDefence` lessens. */
  godDamage = 6,
  /** Defence against `godDamage`. */
  godPhyDefence = 7,
  /** How strong the own burns are, in ten-thousandths. */
  burn = 8,
  /** Works against the target's `block`. */
  vsBlock = 9,
  /** Makes critical hits likelier. */
  critical = 10,
  /** Ticks between two attacks. */
  attackSpace = 11,
  /** Speed of movement. */
  moveSpd = 12,
  /** How far attacks reach. */
  attackRange = 13,
  /** Extra damage of critical hits, in ten-thousandths. */
  criticalHurt = 14,
  /** Makes attackers miss more often. */
  dodge = 15,
  /** How strong the own bleeding wounds are, in ten-thousandths. */
  bleed = 16,
  /** Resistance to `bleed`, in ten-thousandths. */
  vsBleed = 17,
  /** Resistance to `burn`, in ten-thousandths. */
  vsBurn = 18,
  /** Makes blocked hits likelier. */
  block = 19,
  /** Works against the attacker's `critical`. */
  vsCritical = 20,
  /** Chance to give back a part of a hit, in ten-thousandths. */
  bounce = 21,
  /** Chance to heal by a part of the damage dealt, in ten-thousandths. */
  hematophagia = 22,
  /** Chance to gain a bar of power, in ten-thousandths. */
  power = 23,
  /** Chance of another attack, in ten-thousandths. */
  combo = 24,
  /** Works against the target's `dodge`. */
  vsDodge = 25,
  /** Damage dealt grows by so many ten-thousandths. */
  buffAdd = 26,
  /** Damage taken shrinks by so many ten-thousandths. */
  buffDel = 27,
  /** Damage of skills grows by so many ten-thousandths. */
  effectAdd = 28,
  /** Damage taken from skills shrinks by so many ten-thousandths. */
  effectDel = 29,
  /** Adds so many ten-thousandths to `damage`. */
  addDamage = 30,
  /** Adds so many ten-thousandths to `phyDefence`. */
  addPhyDefence = 31,
  /** Adds so many ten-thousandths to `maxHp`. */
  addHp = 32,
  /** Adds so many ten-thousandths to the attack of the worn weapon. */
  weaponDamage = 33,
  /** Adds so many ten-thousandths to the attack of the worn helmet. */
  helmetDamage = 34,
  /** Adds so many ten-thousandths to the health of the worn weapon. */
  weaponMaxHp = 35,
  /** Adds so many ten-thousandths to the health of the worn armour. */
  armorMaxHp = 36,
  /** Adds so many ten-thousandths to the health of the worn boots. */
  bootsMaxHp = 37,
  /** Adds so many ten-thousandths to the defence of the worn helmet. */
  helmetPhyDefence = 38,
  /** Adds so many ten-thousandths to the defence of the worn armour. */
  armorPhyDefence = 39,
  /** Adds so many ten-thousandths to the defence of the worn boots. */
  bootsPhyDefence = 40,
  /** Where two heroes meet, the faster one acts first. */
  speed = 41,
}

/** The same keys in the order in which property arrays are walked. */
export const PropKeys = {
  hp: PKey.hp,
  damage: PKey.damage,
  maxHp: PKey.maxHp,
  vsCriticalHurt: PKey.vsCriticalHurt,
  phyDefence: PKey.phyDefence,
  godDamage: PKey.godDamage,
  godPhyDefence: PKey.godPhyDefence,
  burn: PKey.burn,
  vsBlock: PKey.vsBlock,
  critical: PKey.critical,
  attackSpace: PKey.attackSpace,
  moveSpd: PKey.moveSpd,
  attackRange: PKey.attackRange,
  criticalHurt: PKey.criticalHurt,
  dodge: PKey.dodge,
  bleed: PKey.bleed,
  vsBleed: PKey.vsBleed,
  vsBurn: PKey.vsBurn,
  block: PKey.block,
  vsCritical: PKey.vsCritical,
  bounce: PKey.bounce,
  hematophagia: PKey.hematophagia,
  power: PKey.power,
  combo: PKey.combo,
  vsDodge: PKey.vsDodge,
  buffAdd: PKey.buffAdd,
  buffDel: PKey.buffDel,
  effectAdd: PKey.effectAdd,
  effectDel: PKey.effectDel,
  addDamage: PKey.addDamage,
  addPhyDefence: PKey.addPhyDefence,
  addHp: PKey.addHp,
  weaponDamage: PKey.weaponDamage,
  helmetDamage: PKey.helmetDamage,
  weaponMaxHp: PKey.weaponMaxHp,
  armorMaxHp: PKey.armorMaxHp,
  bootsMaxHp: PKey.bootsMaxHp,
  helmetPhyDefence: PKey.helmetPhyDefence,
  armorPhyDefence: PKey.armorPhyDefence,
  bootsPhyDefence: PKey.bootsPhyDefence,
  speed: PKey.speed,
} as const;

export const PROP_START = 1;
export const PROP_END = 41;
