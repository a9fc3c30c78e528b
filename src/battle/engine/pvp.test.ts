/*
 * Plays small arena duels to the end without a screen and checks who acted in which order, who
 * won, and how often skills were used. A test first loads its skills, then starts a fight, which
 * records the actions and hands back the units for their counters. The expected strings rest on
 * one number: with default stats a normal attack takes 100 hp, so a unit with 200 hp falls at the
 * second blow.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { heroObjTick } from './control/pvpTurns';
import {
  BattleResult,
  BattleStyle,
  BuffEffKind,
  BuffEffectObj,
  EffKind,
  EffProperty,
  SkillTarget,
  SkillType,
  TouchOff,
} from './defs/DuelEnums';
import type { SkillRow } from './defs/rows';
import { testContent } from './testing/content';
import { smallBattle } from './testing/duel';
import type { Fighter } from './testing/duel';
import { buffRow, loadContent, skillRow } from './testing/tables';
import type { DuelHeroData } from './unit/DuelHeroData';

/**
 * These ids must stay clear of those in testContent, which the tests load along with their own
 * rows.
 */
const [SKILL, OTHER, THIRD, BUFF] = [500, 501, 502, 90];

/**
 * Replaces the whole loaded content, so skills of an earlier test do not remain. It has to run
 * before the battle is built from that content.
 */
function withSkills(...skills: Partial<SkillRow>[]): void {
  const buffs = [...testContent.buffs, buffRow(BUFF, BuffEffKind.wudi, [0], { lastTime1: 3 })];
  loadContent({ ...testContent, buffs, skills: [...testContent.skills, ...skills] });
}

/** Fights to the end without a screen; "a1" in `actions` stands for an action of the first attacker. */
function fight(atk: Fighter[], def: Fighter[]) {
  const { duel, start, ...lists } = smallBattle(atk, def, { type: BattleStyle.arena });
  // Copies keep the starting line-up, so that def[0] is still the first defender whatever happens
  // to the duel's own lists.
  const units = { atk: lists.atk.slice(), def: lists.def.slice() };
  const actions: string[] = [];
  for (const unit of [...units.atk, ...units.def]) {
    const act = unit.playSkill.bind(unit);
    // Replaced on each unit before the start, so the first action is recorded too. The entry is
    // written before the action runs, which keeps the order right if one action leads to another.
    unit.playSkill = () => {
      actions.push((units.atk.includes(unit) ? 'a' : 'd') + unit._eid);
      act();
    };
  }
  start(true);
  return { ...units, actions: actions.join(' '), winner: duel.getWiner() };
}

const hp = (maxHp: number, stats: Fighter['stats'] = {}): Fighter => ({ stats: { maxHp, ...stats } });
const { Win, Lose } = BattleResult;

beforeEach(() => withSkills());

describe('fighters take turns', () => {
  // One point of speed or damage is enough to go first. In the fourth case each defender falls to
  // one blow, and every new round opens with the attacker, so no defender ever acts. In the last,
  // a1 falls to its second wound while d1 has 100 hp left; the faster a2 opens the next round and
  // finishes it.
  const duels: [string, atk: Fighter[], def: Fighter[], actions: string, winner: BattleResult][] = [
    ['on a par the attacker first', [hp(200)], [hp(200)], 'a1 d1 a1', Win],
    ['the faster one first', [hp(200)], [hp(200, { speed: 101 })], 'd1 a1 d1', Lose],
    ['the stronger one first', [hp(200)], [hp(200, { damage: 101 })], 'd1 a1 d1', Lose],
    ['and their side brings the next', [hp(300)], [hp(100), hp(100), hp(100)], 'a1 a1 a1', Win],
    [
      'a new round begins with the new unit',
      [hp(200), hp(200)],
      [hp(300, { speed: 99 })],
      'a1 d1 a1 d1 a2',
      Win,
    ],
  ];
  it.each(duels)('in the right order: %s', (_name, atk, def, actions, winner) => {
    expect(fight(atk, def)).toMatchObject({ actions, winner });
  });

  // Ten rounds of two actions make 20. Each side loses 1000 hp, so the shares in the second fight
  // are 8000/9000 and 8001/9001; the attacker's is slightly smaller and it loses.
  it('for ten rounds, then the one with the smaller share of hp loses, on a par the defender', () => {
    const even = fight([hp(9000)], [hp(9000)]);
    expect([even.actions.split(' ').length, even.winner]).toEqual([20, Win]);
    const behind = fight([hp(9000)], [hp(9001)]);
    expect([behind.actions.split(' ').length, behind.winner]).toEqual([20, Lose]);
  });
});

// The skill returns all of the damage, 100 percent with certainty, so the first blow of a1 kills
// d1 and a1 alike. The return blow is no action of its own, hence only a1 and a2 in the list. Then
// a2 opens against d2 and kills it.
it('when two fighters kill each other both count a kill, and both sides go on with the next unit', () => {
  const m1 = [[EffProperty.beInjuried, 0, 10000]];
  const h = [TouchOff.injuredByNear, 10000];
  withSkills(skillRow(SKILL, { f: SkillType.trigger, h, i: SkillTarget.injuredObj, m1 }));
  const { atk, def, actions, winner } = fight([hp(100), hp(100)], [{ ...hp(100), skills: [SKILL] }, hp(100)]);
  expect([actions, winner]).toEqual(['a1 a2', Win]);
  expect([...atk, ...def].map((unit) => unit._killHeroNum)).toEqual([1, 1, 1, 0]);
});

describe('a buff ages with the actions of its owner', () => {
  /**
   * Rounds since the buff was given, whether both fighters had already acted in that round, whether its owner was not
   * fighting then, and the rounds that count.
   */
  const ages: [rounds: number, isAfterBoth: boolean, isBenched: boolean, counted: number][] = [
    [0, false, false, 0],
    [1, false, false, 1],
    [1, true, false, 0],
    [2, true, false, 1],
    [2, false, true, 0],
  ];
  it.each(ages)(
    'after %i rounds, given after both acted: %s, owner benched: %s',
    (rounds, isAfterBoth, isBenched, counted) => {
      const { duel, atk, def } = smallBattle([{}], [{}], { type: BattleStyle.arena });
      atk[0].updateBuffData(BUFF, 0, isAfterBoth, null, 1, 1, false, isBenched);
      // Setting the round number stands in for rounds that were fought. If the buff came after
      // both had acted, the round in which it was given does not count: two rounds on, its age is
      // 1.
      duel._allRoundTime = rounds;
      heroObjTick(duel, atk[0], def[0]);
      expect(atk[0]._heroBuffArray[0]._timeIndex2).toBe(counted);
    },
  );

  // The held unit takes no action, so a buff that aged only with actions would never end. Buff 2
  // of testContent lasts four rounds; in the fifth d1 strikes once, for 100, and in the sixth it
  // falls to the sixth blow.
  it('also while it keeps its owner from acting', () => {
    const stun = { l1: EffKind.pvpBuff, m1: [[2, BuffEffectObj.target, 10000]] };
    const h = [TouchOff.pvpMeetEnemy, 10000];
    withSkills(skillRow(SKILL, { ...stun, f: SkillType.trigger, h, i: SkillTarget.pvpEnemy, sk: 2 }));
    const { def, actions } = fight([{ ...hp(900), skills: [SKILL] }], [hp(600)]);
    expect(actions).toBe('a1 a1 a1 a1 a1 d1 a1'); // held in the first four rounds
    expect(def[0]._hurtHpNum).toBe(100);
  });
});

it('fighters gather power for their power skill from grade 4 on', () => {
  withSkills(
    skillRow(SKILL, { f: SkillType.trigger, h: [TouchOff.pvpSkill, 0, 4], i: SkillTarget.pvpEnemy }),
  );
  // The enemy's 9000 hp outlast the whole team, so every one of the four gets to fight.
  const team = [1, 3, 4, 6].map((grade) => ({ ...hp(900), grade, skills: [SKILL] }));
  const { atk } = fight(team, [hp(9000)]);
  expect(atk.map((unit) => unit._usePowerSkillNum > 0)).toEqual([false, false, true, true]);
});

describe('mates answer each power skill once, also when the fighter', () => {
  const power = { l1: EffKind.pvpHurt, m1: [[EffProperty.injuried, 0, 10000]] };
  const row = (id: number, h: number[], fields: Partial<SkillRow>) =>
    skillRow(id, { f: SkillType.trigger, h, i: SkillTarget.pvpEnemy, sk: 2, ...fields });
  // The first row is the fighter's power skill, the second the mate's answer to it. The high limit
  // of 99 uses keeps the answer from running out, which would hide a missing or doubled one.
  const skills = [
    row(SKILL, [TouchOff.pvpSkill, 0, 1], { ...power, sk: 1 }),
    row(OTHER, [TouchOff.pvpSelfCampSkillAfter, 10000, 0], { ...power, time: 99 }),
  ];
  const give = (buff: number) => ({ l1: EffKind.pvpBuff, m1: [[buff, BuffEffectObj.target, 10000]] });

  it('is then kept from acting', () => {
    withSkills(...skills, row(THIRD, [TouchOff.pvpEnemyPowerDown, 10000], give(2)));
    const { def } = fight(
      [{ ...hp(2000), skills: [THIRD] }],
      [{ ...hp(900), grade: 4, skills: [SKILL] }, { skills: [OTHER] }],
    );
    // With more than one power skill the equality below also covers repeated answers. A mate that
    // never answered has no count and fails it.
    expect(def[0]._usePowerSkillNum).toBeGreaterThan(1);
    expect(def[1]._skillNumMap?.get(OTHER)).toBe(def[0]._usePowerSkillNum);
  });

  it('then dies of poison and comes back', () => {
    const [POISON, REVIVAL] = [503, 504];
    const poison = buffRow(BUFF, BuffEffKind.pvpHurt, [EffProperty.maxblood, 0, 3500], { lastTime1: 9 });
    const life = { i: SkillTarget.pvpSelf, l1: EffKind.pvpSummon, m1: [[EffProperty.maxblood, 0, 10000]] };
    // Loaded directly because withSkills adds a row of its own under the id BUFF, which is the
    // poison here. Each dose takes 35 percent of full hp, so three are enough to kill, while the
    // attacker's blows are kept weak.
    loadContent({
      ...testContent,
      buffs: [...testContent.buffs, poison],
      skills: [
        ...testContent.skills,
        ...skills,
        row(POISON, [TouchOff.pvpNormalAtkAfter, 10000], give(BUFF)),
        row(REVIVAL, [TouchOff.pvpDieBefore, 10000], { ...life, sk: 5, time: 1 }),
      ],
    });
    const { def } = fight(
      [{ ...hp(2000, { damage: 10 }), skills: [POISON] }],
      [{ ...hp(900), grade: 4, skills: [SKILL, REVIVAL] }, { skills: [OTHER] }],
    );
    expect([def[0]._usePowerSkillNum, def[1]._skillNumMap?.get(OTHER)]).toEqual([2, 2]);
  });
});

describe('a dead unit comes back', () => {
  // By default the unit returns with half of its full hp, 100 of 200, which is one more blow to
  // take. A `time` of 1 limits the skill to one use; the BUFF in `h` is the buff that
  // pvpTouchBuffAfter waits for.
  const revival = (event: TouchOff, fields: Partial<SkillRow>): Partial<SkillRow> =>
    skillRow(SKILL, {
      f: SkillType.trigger,
      h: [event, 10000, BUFF],
      i: SkillTarget.pvpSelf,
      sk: 5,
      l1: EffKind.pvpSummon,
      m1: [[EffProperty.maxblood, 0, 5000]],
      ...fields,
    });
  const returns = (unit: DuelHeroData) => unit._skillNumMap?.get(SKILL);

  it('by a skill that it queued as it died', () => {
    withSkills(revival(TouchOff.pvpDieBefore, { time: 1 }));
    const { def, actions } = fight([hp(900)], [{ ...hp(200), skills: [SKILL] }]);
    expect([actions, returns(def[0])]).toEqual(['a1 d1 a1 d1 a1', 1]);
  });

  // A chain of two skills: dying gives the unit BUFF, and receiving BUFF triggers the revival. The
  // battle must not be decided in between, although no defender is left at that moment.
  it('even as the last of its side, after its removal', () => {
    const farewell = { h: [TouchOff.heroDie, 10000], i: SkillTarget.selfObj, j: 1, l1: EffKind.pvpBuff };
    const m1 = [[BUFF, BuffEffectObj.target, 10000]];
    withSkills(
      revival(TouchOff.pvpTouchBuffAfter, { time: 1 }),
      skillRow(OTHER, { f: SkillType.trigger, ...farewell, m1 }),
    );
    const { def, actions, winner } = fight([hp(900)], [{ ...hp(200), skills: [SKILL, OTHER] }]);
    expect([actions, winner, returns(def[0])]).toEqual(['a1 d1 a1 d1 a1', Win, 1]);
  });

  // No `time` limits the skill here. The defender loses the comparison after ten rounds, returns
  // with 4500 hp and fights ten more, 40 actions in all. When it loses the second comparison it
  // stays dead.
  it('but only once when it dies at the round limit', () => {
    withSkills(revival(TouchOff.pvpDieBefore, {}));
    const { actions, winner } = fight([hp(9000)], [{ ...hp(9000, { damage: 10 }), skills: [SKILL] }]);
    expect([actions.split(' ').length, winner]).toEqual([40, Win]);
  });
});
