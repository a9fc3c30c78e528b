/*
 * Pins down when a cast strikes, when it reports its end and when it goes back to the pool.
 * `start` sets up one cast and gathers its hits and its end in a shared `log`; `play` then drives
 * that cast tick by tick and stamps the entries with their tick. PvE cases go through `play`,
 * while casts that strike at once or belong to a view are judged by the log of `start` alone. The
 * tables must be loaded before a cast begins, because `initData` fetches the timeline of its
 * skill.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { BattleMode, DuelTimeType } from '../defs/DuelEnums';
import { createDuelPools } from '../defs/DuelPools';
import { useTables } from '../defs/testing';
import type { ISkillAnimView } from './ISkillAnimView';
import { SkillAnimData } from './SkillAnimData';
import { makeUnit } from './testing';

const { trajectoryEvent: shot, hurtEvent: hurt, overEvent: over, soundEvent: sound } = DuelTimeType;

/** Skills by id: the events of their timelines as [type, frame]. */
const timelines: Record<number, [DuelTimeType, number][]> = {
  1: [
    [hurt, 30],
    [over, 60],
  ],
  2: [[shot, 0]],
  3: [
    [shot, 0],
    [shot, 0],
  ],
  4: [
    [shot, 20],
    [shot, 30],
    [hurt, 40],
  ],
  5: [
    [sound, 0],
    [over, 20],
  ],
};

// Skill 9 gets a `SKILL_RAW` row but no timeline, which is the case of a cast that has nothing to
// play.
beforeEach(() => {
  const ids = Object.keys(timelines).map(Number);
  useTables({
    PowerCoef: [{ id: 1 }],
    SKILL_RAW: [...ids, 9].map((a) => ({ a, e: a, p: 100, q: 2 })),
    HERO_SKILL: ids.map((id) => ({
      id,
      effectType: timelines[id].map(([type]) => type),
      time: timelines[id].map(([, frame]) => frame),
      offset: timelines[id].map(() => [0, 0]),
    })),
  });
});

/** Starts a cast at a target 250 units away; `log` receives its hits and its end. */
function start(skillId: number, mode: BattleMode, isPet = false, view?: ISkillAnimView) {
  const log: string[] = [];
  const pools = createDuelPools();
  const cast = new SkillAnimData(pools);
  const pet = isPet ? { skillId } : null;
  cast.initData(
    makeUnit(),
    makeUnit(pools, { pos: [250, 0] }),
    skillId,
    mode,
    (report) => log.push(`hit ${report.trajectoryNum}/${report.trajectoryAllNum}`),
    null,
    pet,
  );
  // The order matters: `initData` clears the end handler, so it is set afterwards, and it must be
  // there before the view is bound, because binding hands it on to the view.
  cast.setPlaySkillOverHandler((id) => log.push(`end ${id}`));
  cast.setSkillAnimViewInterface(view);
  cast.playSkill(() => log.push('started'), pet);
  return { cast, log, pools };
}

/** The log of a PvE cast with the ticks at which things happened, until the engine is done with it. */
function play(skillId: number): string[] {
  const { cast, log, pools } = start(skillId, BattleMode.pve);
  const timed: string[] = [];
  // Each pass does what the engine does in a tick: move first, then ask whether the attack is
  // over. Emptying the log in between gives each entry the tick in which it arose. The limit stops
  // a cast that never ends.
  for (let tick = 1; tick < 100; tick++) {
    cast.moveView();
    timed.push(...log.splice(0).map((entry) => `${tick}: ${entry}`));
    if (cast.attackIsOver()) break;
  }
  expect(pools.casts).toEqual([cast]);
  return timed;
}

// The blow logs no end: its hit in tick 3 already finishes the attack, so the loop stops before
// the over event of frame 60 is reached. Both projectiles of skill 3 start in tick 1; when the
// first is removed in tick 3, the second slips into its index and is passed over, so it lands in
// tick 4.
describe('in PvE', () => {
  it.each([
    { what: 'a blow', skillId: 1, log: ['3: hit 0/0'] },
    { what: 'a projectile', skillId: 2, log: ['3: hit 1/1', '3: end 2'] },
    // the second one misses a move when the first lands
    { what: 'two projectiles', skillId: 3, log: ['3: hit 1/2', '4: hit 2/2', '4: end 3'] },
    { what: 'a timeline that never strikes', skillId: 5, log: ['2: end 5'] },
    { what: 'a skill without timeline', skillId: 9, log: ['1: end 9'] },
  ])('a cast strikes and ends in the right ticks: $what', ({ skillId, log }) => {
    expect(play(skillId)).toEqual(log);
  });

  // The steps are not an even rounding: frame 40 falls in tick 4 but frame 50 in tick 6, and
  // frames 280 and 290 share tick 29. Replacing the conversion by a plain division would shift
  // hits.
  it.each([
    [0, 1],
    [1, 1],
    [10, 1],
    [11, 2],
    [40, 4],
    [50, 6],
    [60, 7],
    [70, 8],
    [80, 8],
    [130, 13],
    [140, 15],
    [280, 29],
    [290, 29],
    [590, 60],
    [600, 61],
  ])('an event of frame %i happens in tick %i', (frame, tick) => {
    useTables({
      PowerCoef: [{ id: 1 }],
      SKILL_RAW: [{ a: 1, e: 1 }],
      HERO_SKILL: [{ id: 1, effectType: [hurt], time: [frame] }],
    });
    expect(play(1)).toEqual([`${tick}: hit 0/0`]);
  });
});

describe('at once', () => {
  it.each([
    { what: 'a pet', mode: BattleMode.pve, isPet: true, first: [] },
    { what: 'a PvP cast without view', mode: BattleMode.pvp, isPet: false, first: ['started'] },
  ])('$what strikes, then ends once', ({ mode, isPet, first }) => {
    // Skill 4 reports three hits: one for each projectile and one for its hurt event, which
    // repeats the count 2/2. The start callback runs in PvP but not for a pet in PvE.
    expect(start(4, mode, isPet).log).toEqual([...first, 'hit 1/2', 'hit 2/2', 'hit 2/2', 'end 4']);
    const { cast, log } = start(9, mode, isPet);
    expect(log).toEqual([...first, 'end 9']);
    expect(cast._isAtkAccess).toBe(true);
  });
});

it('a PvP cast leaves its hits and its end to the view, and the next cast forgets that view', () => {
  let strike: (all?: number, arrived?: number) => void = () => {};
  let end: (skillId: number, target: never) => void = () => {};
  const view: ISkillAnimView = {
    setSkillOverHandler: (handler) => (end = handler),
    setHurtOverHandler: (handler) => (strike = handler),
    isOver: () => false,
  };
  const { cast, log } = start(3, BattleMode.pvp, false, view);
  // With a view bound, `playSkill` returns before its callback, so not even 'started' is logged.
  expect(log).toEqual([]);
  strike(2, 1);
  expect(cast._isAtkAccess).toBe(false);
  strike(2, 2);
  end(3, cast._targetObj as never);
  expect(cast._isAtkAccess).toBe(true);
  expect(log).toEqual(['hit 1/2', 'hit 2/2', 'end 3']);

  // Reusing the object must drop the old view. If it stayed bound, `playSkill` would return early
  // and the last entry would still be 'end 3'.
  cast.initData(makeUnit(), makeUnit(), 1, BattleMode.pvp, () => log.push('again'));
  cast.setSkillAnimViewInterface(null);
  cast.playSkill();
  expect(log.at(-1)).toBe('again');
});

it('a cast passes its hurt number on with each hit, and the next one begins without it', () => {
  const { cast, pools } = start(1, BattleMode.pve);
  const numbers: number[] = [];
  cast._handler = (report) => numbers.push(report.skillHurtNum);
  cast.setSkillHurtNum(7);
  // Setting 0 leaves the 7 in place. The number is cleared when `attackIsOver` returns the cast to
  // the pool, not by `initData`.
  cast.setSkillHurtNum(0);
  cast.attackTargetSucce();
  cast.attackIsOver();
  pools.casts[0].attackTargetSucce();
  expect(numbers).toEqual([7, 0]);
});
