import { beforeEach, describe, expect, it } from 'vitest';
import { setDuelTimeScale } from '../defs/DuelDefine';
import { BattleResult, BuffEffKind, EffProperty, SkillType, TouchOff } from '../defs/DuelEnums';
import type { BuffRow } from '../defs/rows';
import { PKey } from '../../../base/PKey';
import { testContent } from '../testing/content';
import { scriptDraws, smallBattle } from '../testing/duel';
import { LateView } from '../testing/LateView';
import { buffRow, loadContent, skillRow } from '../testing/tables';
import type { DuelHeroData } from '../unit/DuelHeroData';
import { clearHeroObj, updateBuffEffect } from './death';
import { effKindHurtBaseFunc } from './hits';
import { getAllHeroLiveNum } from './targets';

const BUFF = 90;
const PET = 500;

beforeEach(() => {
  const pet = skillRow(PET, { f: SkillType.trigger, h: [TouchOff.duelStartBefore, 5000] });
  loadContent({ ...testContent, skills: [...testContent.skills, pet] });
});

describe('a buff that lasts', () => {
  const { maxblood, averageDamage } = EffProperty;
  const effects: [string, Partial<BuffRow>, Partial<DuelHeroData>, hp: number][] = [
    ['hurts', { effKind1: BuffEffKind.hurt, effValue1: [maxblood, 5, 1000] }, {}, 395],
    [
      'hurts nobody who is immune to it',
      { effKind1: BuffEffKind.hurt, effValue1: [maxblood, 5, 1000] },
      { _hurtPercentageImmunity: true },
      500,
    ],
    [
      'leaves 1 hp in the last stand',
      { effKind1: BuffEffKind.hurt, effValue1: [maxblood, 0, 9000] },
      { _isBeishui: true },
      1,
    ],
    [
      'has no average to hurt by in PvE',
      { effKind1: BuffEffKind.hurt, effValue1: [averageDamage, 7, 9000] },
      {},
      493,
    ],
    ['cures', { effKind1: BuffEffKind.cure, effValue1: [maxblood, 1, 1000] }, {}, 601],
    [
      'cures less after power skills',
      { effKind1: BuffEffKind.cure, effValue1: [maxblood, 0, 1000] },
      { _usePowerSkillNum: 3 },
      536,
    ],
    [
      'cures nobody whose cures are stopped',
      { effKind1: BuffEffKind.cure, effValue1: [maxblood, 0, 1000] },
      { _isStopCure: true },
      500,
    ],
    ['cures twice', { effKind1: BuffEffKind.pvpCure, effValue1: [maxblood, 0, 1000] }, {}, 700],
    ['bleeds nobody without a giver', { effKind1: BuffEffKind.pvpBlood, effValue1: [9000] }, {}, 500],
  ];
  it.each(effects)('%s', (_name, { effKind1 = 0, effValue1 = [] }, state, hp) => {
    loadContent({ ...testContent, buffs: [buffRow(BUFF, effKind1, effValue1)] });
    const { duel, atk } = smallBattle([{}], [{}]);
    const [unit] = atk;
    duel.addBuffById(BUFF, unit);
    unit.setHp(500);
    Object.assign(unit, state);
    expect(updateBuffEffect(duel, unit._heroBuffArray[0], unit)).toBe(true);
    expect(unit.getHp()).toBe(hp);
  });
});

it('a unit that died while a buff reduced its hp stays dead when the buff ends', () => {
  loadContent({ ...testContent, buffs: [buffRow(BUFF, BuffEffKind.property, [PKey.hp, -500, 10000])] });
  const { duel, atk, def } = smallBattle([{}], [{}, {}]);
  duel.addBuffById(BUFF, def[0]);
  effKindHurtBaseFunc(duel, 900, atk[0], def[0], -1);
  expect([def.length, duel._duelDefDieHeroArray.length]).toEqual([1, 1]);
});

describe('the end of a battle', () => {
  const kill = (unit: DuelHeroData) => unit.setHp(0);

  it('comes when a side is empty; the attacker loses when both are', () => {
    const { duel, atk, def } = smallBattle([{}], [{}]);
    const [attacker, defender] = [atk[0], def[0]];
    atk.length = 0;
    kill(defender);
    clearHeroObj(duel, defender);
    expect([duel._isOverDuel, duel.getWiner(), attacker._isDie]).toEqual([true, BattleResult.Lose, false]);
  });

  it('reaches the screen 600 ms after the last death, divided by the battle speed', () => {
    setDuelTimeScale(2);
    const { duel, def } = smallBattle([{}], [{}]);
    const screen = new LateView(1);
    const delays: number[] = [];
    duel.setInterface(screen.view, (milliseconds, action) => {
      delays.push(milliseconds);
      action();
    });
    screen.bind(def[0]);
    kill(def[0]);
    clearHeroObj(duel, def[0]);
    setDuelTimeScale(1);
    expect([delays, screen.result]).toEqual([[300], BattleResult.Win]);
  });

  it('waits for a guide step that holds the last death', () => {
    const { duel, def } = smallBattle([{}], [{}]);
    const screen = new LateView(1);
    let resume: (() => void) | undefined;
    screen.view.addDuelGuide = (_counts, callback) => {
      resume ??= callback;
      return resume && !def[0]?._isDie && !isResumed ? 0 : 1;
    };
    let isResumed = false;
    duel.setInterface(screen.view, screen.clock.schedule);
    const [unit] = def;
    kill(unit);
    clearHeroObj(duel, unit);
    expect([unit._isDie, duel._isOverDuel]).toEqual([false, false]);
    isResumed = true;
    resume?.();
    expect([unit._isDie, duel._isOverDuel]).toEqual([true, true]);
  });
});

it("assist heroes join once five attackers are left, and can't be hit before", () => {
  const assists = [{ at: [0, 0] as [number, number] }, {}];
  const { duel, atk, def, start } = smallBattle(
    Array.from({ length: 6 }, () => ({})),
    [{}],
    { assists },
  );
  start(false);
  expect([atk.length, duel._assistHeroAry.map((unit) => unit._gridX)]).toEqual([6, [-1, -1]]);
  for (const unit of [atk[0], atk[1]]) {
    unit.setHp(0);
    clearHeroObj(duel, unit);
  }
  expect(atk.map((unit) => unit._eid)).toEqual([3, 4, 5, 6, 7, 8]);
  expect(getAllHeroLiveNum(duel, 0)).toBe(6);
  expect(duel._assistHeroAry.every((unit) => unit._isStart && unit._gridX >= 0)).toBe(true);
  expect(def.length).toBe(1);
});

it('pets that act at the start take turns by side, beginning with the side that has more', () => {
  const { duel, atk, def, start } = smallBattle([{}], [{}]);
  const pets = (count: number) =>
    Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, { skillId: PET }]));
  duel.setPetObj(pets(1), pets(2));
  const places = scriptDraws(duel, 0, 99, 99, 99, 99, 50, 0);
  start(false);
  const hit = ['dodge', 'crit', 'block', 'pursue'];
  expect(places).toEqual(['startPet', ...hit, 'startPet', 'startPet', ...hit]);
  expect([atk[0].getHp(), def[0].getHp()]).toEqual([900, 900]);
});
