import { beforeEach, describe, expect, it } from 'vitest';
import { HeroCountry } from '../../../base/Define';
import { PKey } from '../../../base/PKey';
import {
  BattleMode,
  BattleStyle,
  BuffEffKind,
  EffKind,
  EffProperty,
  SkillKind,
  SkillTarget,
  TouchOff,
} from '../defs/DuelEnums';
import type { SkillRow } from '../defs/rows';
import { testContent } from '../testing/content';
import { scriptDraws, smallBattle } from '../testing/duel';
import type { Fighter } from '../testing/duel';
import { LateView } from '../testing/LateView';
import { buffRow, loadContent, skillRow } from '../testing/tables';
import type { DuelHeroData } from '../unit/DuelHeroData';
import { grantBuff, heroInjuredCallback } from './hits';
import { clearEffKind, effKindPvpBeInjure, effKindPvpSuckBlood } from './pvpEffects';
import { pvpCallbackEvent, pvpOtherCallbackEvent } from './pvpEvents';
import { updatePvpInfo } from './pvpTurns';

const [SKILL, OTHER, THIRD] = [500, 501, 502];
const [BLEED, SHORT, LONG, PILE] = [90, 91, 92, 93];

function withSkills(...skills: Partial<SkillRow>[]): void {
  const buffs = [
    buffRow(BLEED, BuffEffKind.pvpBlood, [1000], { type: 2 }),
    buffRow(SHORT, BuffEffKind.wudi, [0], { lastTime1: 3 }),
    buffRow(LONG, BuffEffKind.wudi, [0], { lastTime1: 99 }),
    buffRow(PILE, BuffEffKind.pvpSoulNumber, [0], { superimposition: 9 }),
  ];
  loadContent({ ...testContent, buffs, skills: [...testContent.skills, ...skills] });
}

/** A skill that an event queues by a chance of one half. */
const touched = (event: TouchOff, param = 0, fields: Partial<SkillRow> = {}): Partial<SkillRow> =>
  skillRow(SKILL, { h: [event, 5000, param], sk: SkillKind.awakeSkill, ...fields });

/** A PvP battle between two rounds: the first unit of each side fights. */
function pvp(atk: Fighter[], def: Fighter[] = [{}]) {
  const battle = smallBattle(atk, def, { type: BattleStyle.arena });
  const { duel } = battle;
  duel._battleMode = BattleMode.pvp;
  duel._choiceAtkHero = battle.atk[0];
  duel._choiceDefHero = battle.def[0];
  updatePvpInfo(duel);
  const queue = () => duel._eventArray.map(({ heroObj, skillId }) => [heroObj._eid, skillId]);
  return { ...battle, queue };
}

beforeEach(() => withSkills());

describe('an event of a unit queues its skill', () => {
  type Case = [
    event: TouchOff,
    param: number,
    state: Partial<DuelHeroData>,
    buffId: number | undefined,
    isQueued: boolean,
  ];
  /** The unit has 400 of 1000 hp, its enemy 300. */
  const cases: Case[] = [
    [TouchOff.pvpActionBefore, 0, {}, undefined, true],
    [TouchOff.pvpNormalAtkAfter, 0, { _isNormalAtk: false }, undefined, false],
    [TouchOff.pvpSkillAtkAfter, 0, { _isNormalAtk: false }, undefined, true],
    [TouchOff.pvpTouchBuffAfter, SHORT, {}, SHORT, true],
    [TouchOff.pvpTouchBuffAfter, SHORT, {}, LONG, false],
    [TouchOff.pvpTouchSpecEffect, 0, {}, BLEED, true],
    [TouchOff.pvpTouchSpecEffect, 0, {}, SHORT, false],
    [TouchOff.pvpEnemyRemainPercent, 3000, {}, undefined, true],
    [TouchOff.pvpEnemyRemainPercent, 2999, {}, undefined, false],
    [TouchOff.pvpNormalSkillEnemyRemainPercent, 3000, { _isNormalAtk: false }, undefined, false],
    [TouchOff.pvpRemainPercent, 4000, {}, undefined, true],
    [TouchOff.pvpStartRemainPercent, 3999, {}, undefined, false],
    [TouchOff.pvpRoundSafe, 0, { _roundHpNum: 1 }, undefined, false],
    [TouchOff.pvpPassiveSkill1Count, 3, { _passiveSkill1: 1 }, undefined, false],
    [TouchOff.pvpPassiveSkill2Count, 3, { _passiveSkill2: 2 }, undefined, true],
    [TouchOff.pvpSelfCampApproachAfter, HeroCountry.Orc, {}, undefined, true],
    [TouchOff.pvpSelfCampApproachAfter, HeroCountry.Hum, {}, undefined, false],
  ];
  it.each(cases)(
    'only if its condition is met: event %i with %i, state %j, buff %j',
    (event, param, state, buffId, isQueued) => {
      withSkills(touched(event, param));
      const { duel, atk, def, queue } = pvp([{ skills: [SKILL] }]);
      atk[0].setHp(400);
      def[0].setHp(300);
      Object.assign(atk[0], state);
      const places = scriptDraws(duel, 49);
      pvpCallbackEvent(duel, atk[0], event, def[0], buffId);
      expect([queue(), places]).toEqual([isQueued ? [[1, SKILL]] : [], ['event']]);
    },
  );

  it('once a round, and draws its chance at each event', () => {
    withSkills(touched(TouchOff.pvpAtkAfter));
    const { duel, atk, queue } = pvp([{ skills: [SKILL] }]);
    const places = scriptDraws(duel, 50, 0, 0);
    for (let i = 0; i < 3; i++) pvpCallbackEvent(duel, atk[0], TouchOff.pvpAtkAfter);
    expect([queue(), places.length]).toEqual([[[1, SKILL]], 3]);
  });

  it('and the skills that follow it in a chain, even in a circle', () => {
    const link = (a: number, next: number, sk: number) =>
      skillRow(a, { h: [TouchOff.pvpAtkAfter, 10000], k: [next, 0], sk });
    withSkills(link(SKILL, OTHER, SkillKind.skill1), link(OTHER, THIRD, 5), link(THIRD, SKILL, 5));
    const { duel, atk, queue } = pvp([{ skills: [SKILL] }]);
    pvpCallbackEvent(duel, atk[0], TouchOff.pvpAtkAfter);
    expect(queue()).toEqual([[1, SKILL]]); // the rest follows a first skill only while it is in use
    atk[0]._skillId = SKILL;
    atk[0].clearEventRoundNum();
    pvpCallbackEvent(duel, atk[0], TouchOff.pvpAtkAfter);
    expect(queue().slice(1)).toEqual([SKILL, OTHER, THIRD].map((id) => [1, id]));
  });

  it('which sets off the passive skills that wait for it', () => {
    withSkills(
      touched(TouchOff.pvpAtkAfter, 0, { sk: SkillKind.skill2 }),
      skillRow(OTHER, { h: [TouchOff.pvpPassiveSkill1Count, 10000, 1], sk: SkillKind.skill3 }),
      skillRow(THIRD, { h: [TouchOff.pvpPassiveSkill1AndSkill2After, 10000], sk: SkillKind.rockSkill }),
    );
    const { duel, atk, queue } = pvp([{ skills: [SKILL, OTHER, THIRD] }]);
    scriptDraws(duel, 0, 0, 0);
    pvpCallbackEvent(duel, atk[0], TouchOff.pvpAtkAfter);
    expect(queue()).toEqual([SKILL, OTHER, THIRD].map((id) => [1, id]));
  });
});

describe('an event of a mate queues a skill', () => {
  const { pvpSelfCampCritAfter, pvpSelfCampAtkAfter } = TouchOff;
  /** The country that the skill names, hp of the strongest enemy, then draws and whether it is queued. */
  const cases: [event: TouchOff, country: number, hp: number, draws: number, isQueued: boolean][] = [
    [pvpSelfCampCritAfter, 0, 1000, 1, true],
    [pvpSelfCampCritAfter, HeroCountry.Orc, 1000, 1, true],
    [pvpSelfCampCritAfter, HeroCountry.Hum, 1000, 0, false],
    [pvpSelfCampAtkAfter, 0, 299, 1, true],
    [pvpSelfCampAtkAfter, 0, 300, 0, false],
  ];
  it.each(cases)(
    'only if its condition is met: event %i for country %i, enemy at %i hp',
    (event, country, hp, draws, isQueued) => {
      withSkills(touched(event, country));
      const { duel, atk, def, queue } = pvp(
        [{ skills: [SKILL] }, { skills: [SKILL] }],
        [{}, { stats: { damage: 101 } }],
      );
      def[1].setHp(hp);
      const places = scriptDraws(duel, 0);
      pvpOtherCallbackEvent(duel, atk[0], event);
      expect([queue(), places.length]).toEqual([isQueued ? [[2, SKILL]] : [], draws]);
    },
  );
});

it('a pet whose chance fails stops later pets, and a use counts even if the round refuses it', () => {
  withSkills(
    touched(TouchOff.pvpAtkAfter, 0, { time: 2 }),
    skillRow(OTHER, { h: [TouchOff.pvpAtkAfter, 5000] }),
  );
  const { duel, atk, queue } = pvp([{}]);
  duel.setPetObj({ 1: { skillId: SKILL }, 2: { skillId: OTHER } });
  const places = scriptDraws(duel, 50, 0, 50, 0, 50, 0, 50);
  const raise = () => pvpCallbackEvent(duel, atk[0], TouchOff.pvpAtkAfter);
  raise();
  expect([queue(), places.length]).toEqual([[], 1]);
  raise();
  raise();
  atk[0].clearEventRoundNum();
  raise();
  expect([queue(), places.length]).toEqual([[[1, SKILL]], 7]);
});

describe('a PvP effect', () => {
  const { pvpSelf, pvpEnemy } = SkillTarget;
  type Result = (caster: DuelHeroData, target: DuelHeroData) => unknown;
  const hp: Result = (caster, target) => [caster.getHp(), target.getHp()];
  const power: Result = (caster, target) => [caster._powerBar, target._powerBar];
  const souls: Result = (_caster, target) => target._pvpSoulNumber;
  const buffs: Result = (_caster, target) => target._heroBuffArray.map((buff) => buff._buffId);
  /**
   * The caster has 500 of 1000 hp, 100 attack and 2 power; the target 650 hp, 1 power and three buffs. Draws
   * are 59, then 0.
   */
  const cases: [kind: EffKind, rows: number[][], draws: number, Result, expected: unknown][] = [
    [EffKind.pvpTheftProperty, [[PKey.hp, 5, 1000]], 0, hp, [570, 580]],
    [EffKind.pvpTheftProperty, [[PKey.hp, 0, 9000]], 0, hp, [700, 450]], // twice the attack at most
    [
      EffKind.pvpTheftProperty,
      [[PKey.dodge, 5, 0]],
      0,
      (a, b) => [a, b].map((u) => u.property(PKey.dodge)),
      [5, 0],
    ],
    [EffKind.pvpClearBuff, [[SHORT, BLEED]], 0, buffs, [LONG]],
    [EffKind.pvpClearThreeBuff, [], 0, (a, b) => [a.getHp(), buffs(a, b)], [550, [LONG, BLEED]]],
    [
      EffKind.pvpClearOneBuffOrHurt,
      [
        [EffProperty.realInjuried, 9, 0],
        [EffProperty.realInjuried, 9, 0],
      ],
      3,
      hp,
      [500, 641],
    ],
    [EffKind.pvpDieSendPower, [[5000], [20000]], 0, power, [2, 4]],
    [
      EffKind.pvpReplyPower,
      [
        [0, 2, 5900],
        [0, 1, 5900],
      ],
      2,
      power,
      [2, 2],
    ],
    [EffKind.pvpTheftPower, [[0, -1]], 0, power, [3, 0]],
    [EffKind.pvpCurePercent, [[8000]], 0, hp, [500, 800]],
    [EffKind.pvpFollowSkill, [[5900, 5000]], 1, hp, [500, 650]],
    // three tenths of the hp are gone: three times the chance
    [EffKind.pvpAddEffectByloseHp, [[2000, -1, 5000, 1, pvpEnemy, pvpEnemy]], 1, hp, [500, 600]],
    [EffKind.pvpAddEffectByloseHp, [[1900, -1, 5000, 1, pvpEnemy, pvpEnemy]], 1, hp, [500, 650]],
    [EffKind.pvpAddEffectByloseHp, [[6000, -1, 1050, 3, pvpSelf, pvpSelf]], 1, hp, [450, 650]],
    [EffKind.pvpAddEffectByloseHp, [[6000, PILE, -1, 2, pvpEnemy, pvpEnemy]], 1, souls, 3],
    // a row of six values takes six draws for nothing
    [EffKind.pvpTargetPowerEffect, [[10000, -1, 5000, 1, pvpSelf, pvpEnemy]], 6, hp, [500, 650]],
    [EffKind.pvpFireNumEffect, [[10000, -1, 5000, 1, pvpSelf, pvpEnemy]], 0, hp, [500, 650]],
  ];
  it.each(cases)(
    'of kind %i with %j changes caster and target as defined',
    (l1, m1, draws, result, expected) => {
      withSkills(skillRow(SKILL, { l1, m1, sk: SkillKind.skill3 }));
      const { duel, atk, def } = pvp([{}]);
      const [caster] = atk;
      const [target] = def;
      caster.setHp(500);
      target.setHp(650);
      for (const buffId of [SHORT, LONG, BLEED]) target.updateBuffData(buffId, 0, false);
      target._isWuDi = false;
      caster._powerBar = 2;
      target._powerBar = 1;
      const places = scriptDraws(duel, 59, 0);
      heroInjuredCallback(duel, caster, target, SKILL);
      expect([result(caster, target), places.length]).toEqual([expected, draws]);
    },
  );

  it('that ignores buffs and properties lasts for one action', () => {
    const l1 = { l1: EffKind.pvpIgnoreProperty, m1: [[PKey.dodge, PKey.block]] };
    withSkills(
      skillRow(SKILL, { ...l1, l2: EffKind.pvpIgnoreBuff, m2: [[LONG]], l3: EffKind.pvpUnDodge, m3: [[0]] }),
    );
    const { duel, atk, def } = pvp([{}], [{ stats: { dodge: 70 } }]);
    def[0].updateBuffData(LONG, 0, false);
    const state = () => [def[0].property(PKey.dodge), def[0]._isWuDi, atk[0]._isUnDodge];
    heroInjuredCallback(duel, atk[0], def[0], SKILL);
    expect(state()).toEqual([0, false, true]);
    clearEffKind(duel, atk[0], def[0]);
    expect(state()).toEqual([70, true, false]);
  });
});

it('a hit bounces off and heals the striker, each by a draw, and a dead unit bounces nothing', () => {
  const { duel, atk, def } = pvp([{ stats: { hematophagia: 5000 } }], [{ stats: { bounce: 5000 } }]);
  atk[0].setHp(500);
  const places = scriptDraws(duel, 99, 49, 49, 99);
  effKindPvpBeInjure(duel, def[0], atk[0], 101);
  expect(atk[0].getHp()).toBe(500 - 21);
  effKindPvpSuckBlood(duel, atk[0], def[0], 101);
  expect(atk[0].getHp()).toBe(500);
  def[0].setIsDie(true);
  effKindPvpBeInjure(duel, def[0], atk[0], 101);
  expect(places).toEqual(['revive', 'bounce', 'steal', 'revive']);
});

it('a fighter shows the name of each buff that he receives or renews, but of none that he refuses', () => {
  const { duel, atk } = pvp([{}]);
  atk[0]._pvpImmunityDebuff = [LONG];
  const { view, clock } = new LateView(1);
  const named: number[] = [];
  duel.setInterface(
    Object.assign(view, { addBuffPic: (_unit: unknown, id: number) => named.push(id) }),
    clock.schedule,
  );
  for (const buff of [SHORT, SHORT, LONG, PILE, PILE]) grantBuff(duel, atk[0], buff, null, null, false);
  expect(named).toEqual([SHORT, SHORT, PILE, PILE]);
});
