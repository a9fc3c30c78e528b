/*
 * Turns a seed into a set of battle tables plus a report that refers to them, so that an engine
 * run can meet many combinations of skills, buffs and line-ups. A single generator, owned by the
 * maker, feeds each choice in the order in which the code asks for it: skills, buffs, heroes, then
 * the attacking and the defending side. The same seed therefore gives the same battle, and adding,
 * removing or moving one draw changes whatever is drawn after it. Ids are picked only from ranges
 * for which rows are built, so references between skills, buffs and heroes resolve.
 */
import { PKey } from '../../../base/PKey';
import {
  BattleStyle,
  BuffEffKind,
  EffKind,
  EffProperty,
  SkillTarget,
  SkillType,
  TouchOff,
} from '../defs/DuelEnums';
import type { DuelReport, DuelSide } from '../defs/DuelReport';
import { PseudoRandom } from '../defs/PseudoRandom';
import type { BuffRow, HeroRow, SkillRow } from '../defs/rows';
import { report, side } from './reports';
import type { LineUpHero } from './reports';
import { Timeline, buffRow, skillRow, testEffects } from './tables';
import type { BattleContent } from './tables';

const BASIC_SKILLS = [11, 12, 13, 14];
/**
 * Random skills take the ids 100 to 139, clear of the basic skills 11 to 14. References are drawn
 * from the same two constants, so a change here keeps rows and references in step.
 */
const FIRST_SKILL = 100;
const SKILL_COUNT = 40;
const FAMILIES = [101, 102, 103, 104, 105, 106];

/** Numbers of an enum. */
function members(values: object): number[] {
  // A numeric enum also maps its numbers back to names, so `{ a: 1 }` has the values 'a' and 1;
  // the filter drops the names.
  return Object.values(values).filter((value): value is number => typeof value === 'number');
}

const buffKinds = members(BuffEffKind);
const effKinds = members(EffKind);
const targetKinds = members(SkillTarget);
const touchOffs = members(TouchOff);
/**
 * Properties that effects and buffs may change. `PKey.hp` is left out and added only where an
 * effect row asks for it.
 */
const changedKeys = [
  PKey.damage,
  PKey.maxHp,
  PKey.phyDefence,
  PKey.critical,
  PKey.dodge,
  PKey.block,
  PKey.moveSpd,
  PKey.attackRange,
  PKey.attackSpace,
  PKey.combo,
  PKey.bounce,
  PKey.speed,
];

/** Creates tables and a report from a seed: skills and buffs of every kind, in every combination. */
export function randomBattle(seed: number, isPvp: boolean): { content: BattleContent; report: DuelReport } {
  return new BattleMaker(seed, isPvp).make();
}

class BattleMaker {
  private readonly random: PseudoRandom;
  /**
   * Buff ids are positions in `buffKinds` plus 1, and `make` numbers its rows the same way, so a
   * picked id has a row and each kind occurs.
   */
  private readonly buffIds = buffKinds.map((_, i) => i + 1);

  constructor(
    private readonly seed: number,
    private readonly isPvp: boolean,
  ) {
    // Seed 1 starts the generator at 10 and seed 2 at 17. The report carries the plain seed, so
    // the battle's own draws do not depend on how many were used here.
    this.random = new PseudoRandom(seed * 7 + 3, 0, 100000);
    for (let i = 0; i < 5; i++) this.random.next(); // the first numbers of neighbouring seeds are similar
  }

  make(): { content: BattleContent; report: DuelReport } {
    const skills = [
      ...BASIC_SKILLS.map((id) => this.basicSkill(id)),
      ...Array.from({ length: SKILL_COUNT }, (_, i) => this.skill(FIRST_SKILL + i)),
    ];
    // `buffKinds[0]` becomes buff 1, which must match the numbering of `buffIds`.
    const buffs = buffKinds.map((kind, i) => this.buff(i + 1, kind));
    const content = { heroes: FAMILIES.map((id) => this.hero(id)), skills, buffs, effects: testEffects };
    const type = this.isPvp ? BattleStyle.arena : BattleStyle.defalut;
    // The attacker stands on the negative x side and is drawn first; the defender continues the
    // same sequence.
    return { content, report: report(this.seed, this.side(-1), this.side(1), type) };
  }

  /**
   * Both ends are included: `int(-8, 3)` adds a remainder of 0 to 11 to -8. `to` must not be below
   * `from`, and the span should stay well under the generator's range of 100000, or high values
   * become rare or impossible.
   */
  private int(from: number, to: number): number {
    return from + (this.random.next() % (to - from + 1));
  }

  /**
   * The list must not be empty: the remainder by 0 would be NaN and the result undefined.
   * Repeating an entry raises its chance, as in `[-1, -1, 2]`, where -1 comes up two times in
   * three.
   */
  private pick<T>(list: readonly T[]): T {
    return list[this.int(0, list.length - 1)];
  }

  /**
   * Draws 1 to 100, so 0 never succeeds and 100 always does. It uses up a draw either way.
   */
  private isLucky(percent: number): boolean {
    return this.int(1, 100) <= percent;
  }

  // ---- rows ---------------------------------------------------------------------------------------

  private hero(familyId: number): Partial<HeroRow> {
    return {
      familyId,
      atkType: this.int(1, 3),
      country: this.int(1, 5),
      normalAttack: this.pick(BASIC_SKILLS),
      pAttack: this.pick(BASIC_SKILLS),
      position: familyId,
      moraleGrowth: this.int(0, 6),
      moraleBeHit: this.int(0, 2) / 10,
    };
  }

  private basicSkill(a: number): Partial<SkillRow> {
    return skillRow(a, this.cast());
  }

  /** Timeline and projectiles. */
  private cast(): Partial<SkillRow> {
    const e = this.pick([Timeline.blow, Timeline.slowBlow, Timeline.arrow, Timeline.threeArrows]);
    // Drawn even when the timeline is not `threeArrows`, so each cast takes the same number of
    // draws. `z` has four entries, as many as the highest `y`.
    const stages = { y: this.int(1, 4), z: [[2000, 3000, 3000, 2000]] };
    return { e, p: this.int(40, 200), ...(e === Timeline.threeArrows ? stages : {}) };
  }

  private skill(a: number): Partial<SkillRow> {
    // At least 1, so the first effect slot is always filled; the second and third are left out of
    // the row when not drawn.
    const slots = this.int(1, 3);
    // Later fields win, so the order of the spreads matters. The rare `Timeline.none` replaces the
    // timeline from `cast`, and the special combination at the end replaces targets, trigger or
    // slots chosen before it. Both candidates of that combination are built before one is picked,
    // so both use up draws.
    return skillRow(a, {
      ...this.cast(),
      ...(this.isLucky(3) ? { e: Timeline.none } : {}),
      ...this.trigger(),
      ...(slots >= 1 ? this.slot(1) : {}),
      ...(slots >= 2 ? this.slot(2) : {}),
      ...(slots >= 3 ? this.slot(3) : {}),
      i: this.isLucky(60) ? this.int(1, 15) : this.pick(targetKinds),
      j: this.pick([1, 2, 3, 999]),
      t: this.int(1, 3),
      g: this.pick([60, 200, 9999]),
      s: this.pick([0, 50, 150]),
      q: this.int(1, 4),
      r: this.int(0, 3),
      k: this.isLucky(25) ? [FIRST_SKILL + this.int(0, SKILL_COUNT - 1), this.pick([2000, 5000, 10000])] : [],
      sk: this.int(0, 7),
      shao: this.int(0, 1),
      time: this.pick([0, 0, 1, 3]),
      aaa: this.int(0, 3) / 2,
      ...(this.isLucky(15)
        ? this.pick(this.isPvp ? [this.revival(), this.lastBlow()] : [this.summon(), this.rebound()])
        : {}),
    });
  }

  // Fields that only have an effect together.

  private summon(): Partial<SkillRow> {
    // Fills slots 1 and 2 together, whatever they held; a third slot drawn earlier stays in the
    // row.
    return {
      i: SkillTarget.minDisObj,
      j: 1,
      l1: EffKind.summon,
      m1: [this.effectRow(EffKind.summon)],
      l2: EffKind.summonBuff,
      m2: [this.effectRow(EffKind.summonBuff)],
    };
  }

  private rebound(): Partial<SkillRow> {
    const h = [this.pick([TouchOff.injuredByNear, TouchOff.injuredByFar]), 5000];
    const m1 = [[EffProperty.beInjuried, this.int(0, 20), this.int(1000, 20000)]];
    // Sets the skill type along with `h`, because the spread may land on a skill that `trigger`
    // made a `sputter` one, without any `h`.
    return { f: SkillType.trigger, h, i: SkillTarget.injuredObj, l1: EffKind.hurt, m1 };
  }

  private lastBlow(): Partial<SkillRow> {
    const m1 = [this.effectRow(EffKind.hurt)];
    return {
      f: SkillType.trigger,
      h: [TouchOff.heroDie, 8000],
      i: SkillTarget.rangeObj,
      j: 999,
      l1: EffKind.hurt,
      m1,
    };
  }

  private revival(): Partial<SkillRow> {
    const h = [this.pick([TouchOff.pvpDieBefore, TouchOff.pvpSelfCampDieAfter]), this.int(2000, 9000), 0];
    const i = this.pick([SkillTarget.pvpSelf, SkillTarget.pvpSelfDieObj]);
    const m1 = [[EffProperty.maxblood, this.int(0, 50), this.int(500, 6000)]];
    return { h, i, l1: EffKind.pvpSummon, m1 };
  }

  /**
   * Each chance applies to what the earlier lines left over: 15% `sputter`, then about 21% and 10%
   * for the two `choiceSkill` forms, and about 54% for a random event.
   */
  private trigger(): Partial<SkillRow> {
    if (this.isLucky(15)) return { f: SkillType.sputter };
    if (this.isLucky(25)) return { f: SkillType.trigger, h: [TouchOff.choiceSkill, 0, this.isPvp ? 4 : 100] };
    if (this.isLucky(15)) return { f: SkillType.trigger, h: [TouchOff.choiceSkill, 1, this.int(500, 6000)] };
    // The inner pick runs first and always draws, even if one of the fixed numbers is chosen in
    // the end.
    const param = this.pick([0, 1, 3, 5000, this.pick(this.buffIds)]);
    // PvE skills get only events numbered below 10; PvP skills may get any event of the enum.
    const events = this.isPvp ? touchOffs : touchOffs.filter((event) => event < 10);
    return { f: this.int(2, 3), h: [this.pick(events), this.int(500, 6000), param] };
  }

  private slot(n: 1 | 2 | 3): Partial<SkillRow> {
    // Plain damage is favoured with 40%; otherwise all kinds have an equal chance, damage
    // included.
    const kind = this.isLucky(40) ? this.pick([EffKind.hurt, EffKind.pvpHurt]) : this.pick(effKinds);
    // Both rows of a slot are of one kind, since the row's layout depends on the kind stored
    // beside it.
    const rows = Array.from({ length: this.int(1, 2) }, () => this.effectRow(kind));
    return { [`l${n}`]: kind, [`m${n}`]: rows };
  }

  private effectRow(kind: number): (number | number[])[] {
    // A kind above 3000, up to `pvpHurtByPercentage`, is lowered by 3000 and shares the case of
    // the plain kind with that number. Kinds beyond that bound keep their number and need a case
    // of their own, or they get the default row.
    switch (kind > 3000 && kind <= EffKind.pvpHurtByPercentage ? kind - 3000 : kind) {
      case EffKind.hurt:
      case EffKind.pvpClearOneBuffOrHurt:
        return [this.int(-8, 3), this.int(0, 20), this.int(1000, 15000), this.int(5000, 20000)];
      case EffKind.cure:
        return [this.pick([-9, -7, -4, 1, 2, 3]), this.int(0, 20), this.int(100, 4000)];
      case EffKind.suckBlood:
        return [EffProperty.suckBlood, this.int(0, 5), this.int(500, 5000)];
      case EffKind.property:
      case EffKind.enemyProperty:
        if (this.isLucky(40)) return [EffProperty.powerBar, this.int(-2, 30), this.pick([10000, 5000])];
        return [this.pick(changedKeys), this.int(0, 5), this.int(8000, 10200)];
      case EffKind.summon:
        return [EffProperty.maxblood, this.int(-2, 1), this.int(1000, 9000), 10000];
      case EffKind.buff:
        return [this.pick(this.buffIds), this.int(1, 4), this.int(1000, 10000), [2, this.pick([1, 2, 999])]];
      case EffKind.cancelBuff:
        return [this.int(0, 8), this.int(1, 4), this.int(1000, 10000), [2, this.pick([1, 2, 999])]];
      case EffKind.shield:
        return [this.int(0, 50), this.int(0, 2000)];
      case EffKind.summonBuff:
        return [this.pick(this.buffIds)];
      case EffKind.hurtByPercentage:
        return [this.int(100, 2000)];
      case EffKind.pvpTheftProperty:
        return [this.pick([PKey.hp, ...changedKeys]), this.int(0, 5), this.int(100, 2000)];
      case EffKind.pvpClearBuff:
      case EffKind.pvpIgnoreBuff:
        return [this.pick(this.buffIds), this.pick(this.buffIds)];
      case EffKind.pvpIgnoreProperty:
        return [this.pick([PKey.dodge, PKey.block, PKey.phyDefence])];
      case EffKind.pvpReplyPower:
      case EffKind.pvpTheftPower:
        return [0, this.int(-2, 2), this.int(1000, 10000)];
      case EffKind.pvpFollowSkill:
        return [this.int(1000, 8000), this.int(1000, 8000)];
      case EffKind.pvpAddEffectByloseHp:
      case EffKind.pvpTargetPowerEffect:
      case EffKind.pvpFireNumEffect:
      case EffKind.pvpAddEffectByDeBuff: {
        const buff = this.pick([-1, ...this.buffIds]);
        // A function rather than a value, so that the two calls below draw separately and can name
        // different owners.
        const owner = (): number => this.pick([SkillTarget.pvpSelf, SkillTarget.pvpEnemy]);
        return [this.int(500, 5000), buff, this.pick([-1, 3000]), this.int(1, 3), owner(), owner()];
      }
      default:
        // Keeps kinds without a case in play with a generic row, so a new enum member is drawn
        // without a change here.
        return [this.int(1, 2), this.int(500, 5000), 10000];
    }
  }

  private buff(id: number, kind: number): Partial<BuffRow> {
    // Durations are shorter in PvP, 1 to 4 against 1 to 40 in PvE.
    return buffRow(id, kind, this.buffValues(kind), {
      type: this.int(0, 8),
      lastTime1: this.isPvp ? this.int(1, 4) : this.int(1, 40),
      superimposition: this.pick([-1, -1, 1, 3]),
      upLimit: this.pick([-1, -1, 2]),
      disperse: this.int(0, 1),
    });
  }

  private buffValues(kind: number): number[] {
    switch (kind) {
      case BuffEffKind.property:
      case BuffEffKind.pvpProperty:
        return [this.pick(changedKeys), this.int(0, 10), this.int(7000, 14000)];
      case BuffEffKind.cure:
      case BuffEffKind.pvpCure:
      case BuffEffKind.hurt:
      case BuffEffKind.pvpHurt:
        return [this.pick([3, -7, -8]), this.int(0, 10), this.int(50, 600)];
      case BuffEffKind.control:
      case BuffEffKind.pvpControl:
        return this.isLucky(60) ? [100, 102] : [101];
      case BuffEffKind.fankui:
      case BuffEffKind.pvpFankui:
        // The buff named here can be the one being built, since its own id is in the list too.
        return [this.pick(this.buffIds), this.int(10, 60)];
      case BuffEffKind.pvpControlimmunity:
        return [this.pick(buffKinds), this.pick(buffKinds)];
      case BuffEffKind.pvpDodgeBySk:
        return [0, this.int(0, 3)];
      case BuffEffKind.pvpImmunityDebuff:
      case BuffEffKind.pvpIgnoreBuffBySelfBuff:
        return [this.pick(this.buffIds), this.pick(this.buffIds)];
      case BuffEffKind.pvpResistCritDamage:
        return [EffProperty.realInjuried, 5, 1000];
      case BuffEffKind.pvpLockHpShield:
        return [0, 10, 2000];
      case BuffEffKind.pvpForceSkill:
        return [this.int(0, 4)];
      case BuffEffKind.pvpReducePower:
        return [this.int(1000, 10000), this.int(-2, 1)];
      default:
        return [this.int(2000, 15000), this.int(1000, 5000), 1000];
    }
  }

  // ---- report -------------------------------------------------------------------------------------

  private side(direction: number): DuelSide {
    // PvP takes the first one to five families. PvE takes three neighbours: a start of 0 to 3 in a
    // list of six always leaves enough, and a start of 3 gives 104, 105 and 106.
    const families = this.isPvp
      ? FAMILIES.slice(0, this.int(1, 5))
      : FAMILIES.slice(this.int(0, 3)).slice(0, 3);
    const heroes = families.map((family) => this.lineUpHero(family, direction));
    // Only the PvE attacker can have an assist. Its family, 106, may also be in the line-up; that
    // works because `side` gives keys by hero object and not by family.
    const assists =
      !this.isPvp && direction < 0 && this.isLucky(30) ? [this.lineUpHero(FAMILIES[5], direction)] : [];
    const pets = Array.from({ length: this.int(0, 2) }, () => ({ skillId: this.skillId() }));
    // The bare `side` is the imported function, not this method. It sets no `addBuff`, so the
    // field is added here.
    return { ...side(heroes, assists, pets), addBuff: this.isLucky(30) ? [this.pick(this.buffIds)] : [] };
  }

  private skillId(): number {
    // One id in ten is -1, which matches no row built here; the rest are 100 to 139.
    return this.isLucky(10) ? -1 : FIRST_SKILL + this.int(0, SKILL_COUNT - 1);
  }

  private lineUpHero(family: number, direction: number): LineUpHero {
    // A y of -720 to 719 covers the full height of the field. Speeds of 50 to 53 lie so close
    // together that ties between units are common.
    return {
      family,
      skills: Array.from({ length: this.isPvp ? 5 : 3 }, () => this.skillId()),
      properties: {
        maxHp: this.int(200, 3000),
        damage: this.int(20, 300),
        attackSpace: this.int(2, 15),
        attackRange: this.int(50, 500),
        moveSpd: this.int(1, 40),
        critical: this.int(0, 8000),
        dodge: this.int(0, 3000),
        block: this.int(0, 5000),
        speed: this.int(50, 53),
        bounce: this.int(0, 3000),
        hematophagia: this.int(0, 3000),
        power: this.int(0, 5000),
        combo: this.int(0, 5000),
      },
      units: Array.from({ length: this.isPvp ? 1 : this.int(1, 3) }, () => [
        this.int(2, 5),
        direction * this.int(0, 360),
        this.int(-720, 719),
      ]),
    };
  }
}
