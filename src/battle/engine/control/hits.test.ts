import { beforeEach, describe, expect, it } from 'vitest';
import {
  BuffEffKind,
  BuffEffectObj,
  EffKind,
  EffProperty,
  SkillTarget,
  SkillType,
  TouchOff,
} from '../defs/DuelEnums';
import type { SkillRow } from '../defs/rows';
import type { DuelHeroData } from '../unit/DuelHeroData';
import { testContent } from '../testing/content';
import { scriptDraws, smallBattle } from '../testing/duel';
import { buffRow, loadContent, skillRow } from '../testing/tables';
import { buffCallback, heroInjuredCallback, heroOnlyInjuredCallback } from './hits';

const HIT = 500;
const BUFF = 90;

/** Adds one skill to the test content. */
function withSkill(fields: Partial<SkillRow>): void {
  loadContent({
    ...testContent,
    skills: [...testContent.skills, skillRow(HIT, fields)],
    buffs: [...testContent.buffs, buffRow(BUFF, BuffEffKind.wudi, [0])],
  });
}

beforeEach(() => withSkill({}));

describe('the main hit', () => {
  const wounds: [string, Partial<DuelHeroData>, hpLeft: number][] = [
    ['plain', {}, 900],
    ['invulnerable', { _isWuDi: true }, 1000],
    ['part of it absorbed, the rest limited', { _shield: 30, _pvpLockHpShield: 50 }, 950],
    ['absorbed', { _shield: 100 }, 1000],
    ['weak against near strikers', { _swordCoefficient: 1.255 }, 874],
    ['the factor for far strikers does not count', { _bowCoefficient: 2 }, 900],
  ];
  it.each(wounds)('takes the expected hp: %s', (_name, state, hpLeft) => {
    const { duel, atk, def } = smallBattle([{}], [{}]);
    Object.assign(def[0], state);
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect(def[0].getHp()).toBe(hpLeft);
  });

  it('leaves 1 hp to a unit in its last stand, and kills a unit only once', () => {
    const { duel, atk, def } = smallBattle([{}], [{ stats: { maxHp: 20 } }, {}]);
    const [victim] = def;
    victim._isBeishui = true;
    heroInjuredCallback(duel, atk[0], victim, HIT);
    expect(victim.getHp()).toBe(1);
    victim._isBeishui = false;
    heroInjuredCallback(duel, atk[0], victim, HIT);
    heroInjuredCallback(duel, atk[0], victim, HIT);
    expect(duel._duelDefDieHeroArray).toEqual([victim]);
    expect(atk[0]._hurtHpNum).toBe(20 + 1);
  });

  it("adds no more for a crit than the target's limit", () => {
    const { duel, atk, def } = smallBattle([{ stats: { criticalHurt: 10000 } }], [{}]);
    atk[0]._isWillCrit = true;
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect(def[0].getHp()).toBe(900);
    def[0]._pvpResistCritDamage = 50;
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect(def[0].getHp()).toBe(750);
  });

  it('draws for dodge, crit and block, and only for dodge if that succeeds', () => {
    const { duel, atk, def } = smallBattle([{}], [{ stats: { dodge: 5000, block: 5000 } }]);
    const places = scriptDraws(duel, 49, 50, 99, 49);
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect([places.splice(0), def[0].getHp()]).toEqual([['dodge'], 1000]);
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect([places, def[0].getHp()]).toEqual([['dodge', 'crit', 'block'], 950]);
  });

  /** The damage of each projectile, for a hit of 100 */
  const stages: [string, shares: number[], damage: number[]][] = [
    ['as many stages as projectiles', [2000, 3000, 5000], [20, 30, 50]],
    ['more stages: the last brings the rest', [1000, 2000, 3000, 4000], [10, 20, 70]],
    ['fewer stages: the last brings nothing', [4000, 6000], [40, 60, 0]],
  ];
  it.each(stages)('is split over its projectiles: %s', (_name, shares, damage) => {
    withSkill({ y: shares.length, z: [shares] });
    const { duel, atk, def } = smallBattle([{}], [{}]);
    const taken = damage.map((_, i) => {
      const before = def[0].getHp();
      heroOnlyInjuredCallback(duel, atk[0], def[0], HIT, damage.length, i + 1);
      return before - def[0].getHp();
    });
    expect(taken).toEqual(damage);
  });
});

describe('buffs of a skill', () => {
  const buffRowFor = (receiver: BuffEffectObj, side?: number[]) => [BUFF, receiver, 5000, side ?? []];
  const carriers = (units: DuelHeroData[]) => units.filter((unit) => unit._isWuDi).map((unit) => unit._eid);

  it('reach the target and the caster by a draw each', () => {
    withSkill({ l1: EffKind.buff, m1: [buffRowFor(BuffEffectObj.target), buffRowFor(BuffEffectObj.self)] });
    const { duel, atk, def } = smallBattle([{}], [{}]);
    scriptDraws(duel, 49, 50);
    heroInjuredCallback(duel, atk[0], def[0], HIT);
    expect([def[0]._isWuDi, atk[0]._isWuDi, def[0].getHurtBuffObj()]).toEqual([true, false, atk[0]]);
  });

  /** [lowest grade, count], the second draw, who gets it. */
  const choices: [number[], number, eids: number[]][] = [
    [[1, 2], 70, [2, 3]], // past the end comes the second
    [[1, 1], 33, [1]],
    [[1, 1], 34, [2]],
    [[1, 999], 0, [1, 2, 3]],
    [[2, 999], 0, []],
  ];
  it.each(choices)('reach a side by one draw, and there the units chosen by %j', (side, draw, eids) => {
    withSkill({ l1: EffKind.buff, m1: [buffRowFor(BuffEffectObj.enemySide, side)] });
    const { duel, atk, def } = smallBattle([{}], [{}, {}, {}]);
    scriptDraws(duel, 0, draw);
    buffCallback(duel, {
      heroObj: atk[0],
      targetObj: def[0],
      skillId: HIT,
      petData: null,
      skillHurtNum: 0,
      trajectoryAllNum: 0,
      trajectoryNum: 0,
      multipleInjuries: 0,
    });
    expect(carriers(def)).toEqual(eids);
  });
});

it('triggers that set each other off come to an end', () => {
  const h = [TouchOff.injuredByNear, 10000];
  const m1 = [[EffProperty.realInjuried, 0, 0]];
  withSkill({ f: SkillType.trigger, h, i: SkillTarget.injuredObj, m1 });
  const { duel, atk, def } = smallBattle([{ skills: [HIT] }], [{ skills: [HIT, HIT] }]);
  heroInjuredCallback(duel, atk[0], def[0], HIT);
  expect(def[0].getHp()).toBe(1000);
});
