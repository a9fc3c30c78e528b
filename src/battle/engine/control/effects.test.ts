import { beforeEach, describe, expect, it } from 'vitest';
import {
  BattleStyle,
  BuffEffKind,
  EffKind,
  EffProperty,
  SkillTarget,
  SkillType,
  TouchOff,
  isPvpByType,
} from '../defs/DuelEnums';
import type { BuffRow, SkillRow } from '../defs/rows';
import { testContent } from '../testing/content';
import { scriptDraws, smallBattle } from '../testing/duel';
import { buffRow, loadContent, skillRow } from '../testing/tables';
import type { DuelHeroData } from '../unit/DuelHeroData';
import { objHeroNewCallback } from './dispatch';
import {
  addHitPower,
  effKindEnemyProperty,
  effKindProperty,
  effKindReboundHurt,
  effKindShield,
  effKindSummonByBlood,
} from './effects';
import { effKindHurt, heroInjuredCallback } from './hits';
import { updatePvpInfo } from './pvpTurns';

const SKILL = 500;
const BUFF = 90;

function withRows(fields: Partial<SkillRow>, buffs: Partial<BuffRow>[] = []): void {
  loadContent({
    ...testContent,
    skills: [...testContent.skills, skillRow(SKILL, { sk: 2, ...fields })],
    buffs: [...testContent.buffs, ...buffs],
  });
}

/** Caster and target of grade 4 with 300 and 100 attack and 500 of 1000 hp each, and a mate for each. */
function pair(type = BattleStyle.defalut) {
  const battle = smallBattle([{ stats: { damage: 300 } }, {}], [{}, {}], { type });
  const [caster] = battle.atk;
  const [target] = battle.def;
  for (const unit of [caster, target]) {
    unit._unitid = 4;
    unit.setHp(500);
  }
  return { ...battle, caster, target };
}

beforeEach(() => withRows({}));

describe('a hurt or cure row', () => {
  const { hurt, cure } = EffKind;
  const base = EffProperty;
  /** Slot kind, row, the target's state, its hp afterwards (500 before). */
  const rows: [kind: EffKind, row: number[], state: Partial<DuelHeroData>, hp: number][] = [
    [hurt, [base.realInjuried, 5, 5000], {}, 500 - 155],
    [hurt, [base.maxblood, 5, 1000], {}, 500 - 105],
    [hurt, [base.blood, 5, 1000], {}, 500 - 55],
    [hurt, [base.enemyMaxHp, 0, 1000], {}, 500 - 100],
    [hurt, [base.enemyCurHp, 0, 9000], {}, 500 - 300], // no more than the caster's attack
    [hurt, [base.enemyCurHp, 0, 9000, 5000], {}, 500 - 150],
    [hurt, [base.fireLayers, 0, 10000], { _pvpFireNum: 1 }, 500 - 300],
    [hurt, [base.averageDamage, 1, 5000], {}, 500 - 101],
    [hurt, [base.strongestForce, 1, 5000], {}, 500 - 151],
    [cure, [base.injuried, 5, 5000], {}, 500 + 155],
    [cure, [base.blood, 5, 1000], { _cureCoefficient: 0.5 }, 500 + 28],
    [cure, [base.maxblood, 5, 1000], { _cureCoefficient: 0.5 }, 500 + 53],
    [cure, [base.lossHp, 0, 5000], {}, 500 + 250],
    [cure, [base.maxblood, 0, 9000], {}, 1000],
    [cure, [base.averageMaxHp, 0, 1000], { _cureCoefficient: 0.5 }, 500 + 100],
    [cure, [base.averageDamage, 0, 5000], { _isStopCure: true }, 500 + 100],
  ];
  it.each(rows)('of kind %i with %j changes hp by its value', (kind, row, state, hp) => {
    withRows({ l1: kind, m1: [row] });
    const { duel, caster, target } = pair();
    updatePvpInfo(duel); // the attackers: 300 and 100 attack, 1000 max hp each
    Object.assign(target, state);
    heroInjuredCallback(duel, caster, target, SKILL);
    expect(target.getHp()).toBe(hp);
  });
});

describe('effects', () => {
  it('hurt by a share of max hp, of which the attacker steals a part', () => {
    const steal = { l2: EffKind.suckBlood, m2: [[EffProperty.suckBlood, 2, 5000]] };
    withRows({ l1: EffKind.hurtByPercentage, m1: [[1000], [1000]], ...steal });
    const { duel, caster, target } = pair();
    heroInjuredCallback(duel, caster, target, SKILL);
    expect([target.getHp(), caster.getHp()]).toEqual([300, 500 + 2 * 52]);
    target._hurtPercentageImmunity = true;
    heroInjuredCallback(duel, caster, target, SKILL);
    expect(target.getHp()).toBe(300);
  });

  it('return damage by the factor of the struck unit, and its addend even to an invulnerable attacker', () => {
    const { duel, caster: striker, target: owner } = pair();
    owner._reboundCoefficient = [7, 2];
    effKindReboundHurt(duel, striker, owner, [EffProperty.beInjuried, 1, 3000], SKILL, 101);
    expect(striker.getHp()).toBe(500 - (2 * (31 + 1) + 7));
    striker._isWuDi = true;
    effKindReboundHurt(duel, striker, owner, [EffProperty.beInjuried, 1, 3000], SKILL, 101);
    expect(striker.getHp()).toBe(500 - 71 - 7);
  });

  it('keep the larger of two shields', () => {
    const { target } = pair();
    effKindShield(target, [50, 1000]);
    effKindShield(target, [20, 0]);
    expect(target._shield).toBe(150);
  });

  it('spend souls to heal, up to full hp', () => {
    const soul = buffRow(BUFF, BuffEffKind.pvpSoulNumber, [0], { superimposition: 3 });
    withRows({ l1: EffKind.pvpUseSoul, m1: [[0]] }, [soul]);
    const { duel, caster, target } = pair();
    target.updateBuffData(1, 0, false);
    for (let i = 0; i < 3; i++) target.updateBuffData(BUFF, 0, false);
    heroInjuredCallback(duel, caster, target, SKILL);
    expect([target.getHp(), target._pvpSoulNumber]).toEqual([1000, 0]);
    expect(target._heroBuffArray.map((buff) => buff._buffId)).toEqual([1]);
  });

  it('answer a wound with a buff, by a chance in whole per cents', () => {
    const feedback = buffRow(BUFF, BuffEffKind.fankui, [1, 30]);
    withRows({}, [feedback]);
    const { duel, caster, target } = pair();
    target.updateBuffData(BUFF, 0, false);
    scriptDraws(duel, 99, 99, 99, 30);
    effKindHurt(duel, caster, target, [EffProperty.injuried, 0, 1000], SKILL);
    expect(caster._heroBuffArray).toHaveLength(0);
    scriptDraws(duel, 99, 99, 99, 29);
    effKindHurt(duel, caster, target, [EffProperty.injuried, 0, 1000], SKILL);
    expect(caster._heroBuffArray.map((buff) => buff._buffId)).toEqual([1]);
  });
});

describe('power', () => {
  const bar = EffProperty.powerBar;
  /** Battle type, row, power before, power stopped, power after for the caster's own and for the target's row. */
  const rows: [BattleStyle, row: number[], before: number, isStopped: boolean, own: number, other: number][] =
    [
      [BattleStyle.arena, [bar, 2, 10000], 3, false, 4, 5],
      [BattleStyle.arena, [bar, 2, 10000], 3, true, 3, 5],
      [BattleStyle.arena, [bar, -1, 10000], 3, true, 2, 2],
      [BattleStyle.defalut, [bar, -30, 5000], 40, false, -10, 0],
      [BattleStyle.defalut, [bar, 70, 10000], 40, false, 100, 110],
    ];
  it.each(rows)(
    'changes by its row in battle type %i: %j from %i, stopped: %s',
    (type, row, before, isStopped, own, other) => {
      const { duel, caster, target } = pair(type);
      duel._battleMode = isPvpByType(type);
      for (const unit of [caster, target])
        Object.assign(unit, { _powerBar: before, _pvpStopPower: isStopped });
      effKindProperty(duel, caster, row);
      effKindEnemyProperty(duel, caster, target, row);
      expect([caster._powerBar, target._powerBar]).toEqual([own, other]);
    },
  );

  it('comes from wounds in PvE, from grade 4 on', () => {
    const { duel, target, def } = pair();
    for (const unit of [target, def[1]]) addHitPower(duel, 50, unit);
    expect([target._powerBar, def[1]._powerBar]).toEqual([5, 0]); // 50 thousandths, a tenth for each
  });
});

describe('a summoned unit', () => {
  /** Where the caster stands, the draw, where the new unit comes. */
  const places: [x: number, draw: number, summoned: number][] = [
    [530, 20, 510],
    [530, 21, 509],
    [200, 30, 230],
    [-30, 11, -41],
  ];
  it.each(places)('of a caster at %i with draw %i comes to %i', (x, draw, summoned) => {
    const { duel, caster, atk } = pair();
    caster.setPos([x, 5]);
    scriptDraws(duel, draw);
    effKindSummonByBlood(duel, caster, [EffProperty.maxblood, 3, 5000], SKILL);
    const unit = atk[atk.length - 1];
    expect([atk.length, unit._pos, unit._heroId % 10]).toEqual([3, [summoned, 5], 5]);
    expect(unit.getHp()).toBe(unit.getMaxHp() / 2);
    effKindSummonByBlood(duel, unit, [EffProperty.maxblood, 3, 5000], SKILL);
    expect(atk).toHaveLength(3);
  });

  it('does not summon another one at its entry', () => {
    const row = [EffProperty.maxblood, 0, 5000];
    const entry = { f: SkillType.passivity, h: [TouchOff.createHero, 10000], i: SkillTarget.selfObj };
    withRows({ ...entry, l1: EffKind.summon, m1: [row] });
    const { duel, atk } = smallBattle([{ skills: [SKILL] }], [{}]);
    objHeroNewCallback(duel, atk[0]);
    expect(atk).toHaveLength(2);
  });

  it('that dies at its entry never joins', () => {
    const entry = { f: SkillType.passivity, h: [TouchOff.createHero, 10000], i: SkillTarget.selfObj };
    withRows({ ...entry, m1: [[EffProperty.maxblood, 0, 10000]] });
    const { duel, atk } = smallBattle([{ skills: [SKILL] }], [{}]);
    duel.setEid(1, 1);
    effKindSummonByBlood(duel, atk[0], [EffProperty.maxblood, 0, 5000], SKILL);
    expect(atk).toHaveLength(1);
    expect(duel.pools.grids.flat(2)).toHaveLength(2);
  });
});

it('a unit that dies at its own start does not keep others from starting', () => {
  const entry = { f: SkillType.passivity, h: [TouchOff.createHero, 10000], i: SkillTarget.selfObj };
  withRows({ ...entry, m1: [[EffProperty.maxblood, 0, 10000]] });
  const { duel, atk } = smallBattle([{ skills: [SKILL] }, {}, {}], [{}]);
  duel.setEid(1, 1);
  duel.heroStart(duel._atkDuelHeroGroup);
  expect(atk.map((unit) => unit._isStart)).toEqual([true, true]);
});
