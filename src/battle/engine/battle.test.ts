import { beforeEach, describe, expect, it } from 'vitest';
import { DuelStart } from './formulas/DuelStart';
import { testContent } from './testing/content';
import { playLate } from './testing/LateView';
import { randomBattle } from './testing/randomBattle';
import { sixAgainstSix } from './testing/reports';
import { loadContent } from './testing/tables';
import { fight, fightAsDefender } from './testing/trace';
import type { DuelReport } from './defs/DuelReport';

beforeEach(() => loadContent(testContent));

/** Compares both runs of a battle draw by draw; returns the number of draws. */
function compareRuns(battle: DuelReport, seed: number): number {
  const headless = fight(battle);
  const shown: string[] = [];
  const winner = playLate(battle, seed, (...draw) => shown.push(draw.join(' ')));
  expect(shown, `seed ${seed}`).toEqual(headless.trace);
  expect(winner, `seed ${seed}`).toBe(headless.summary.winner);
  return headless.trace.length;
}

describe('a battle comes out the same headless and on a screen that answers late', () => {
  it('in the campaign', () => {
    for (let seed = 1; seed <= 10; seed++)
      expect(compareRuns(sixAgainstSix(seed), seed)).toBeGreaterThan(500);
  });

  it.each([
    ['PvE', false],
    ['PvP', true],
  ])('%s, with skills and buffs of every kind', (_name, isPvp) => {
    let draws = 0;
    for (let seed = 1; seed <= 12; seed++) {
      const { content, report } = randomBattle(seed, isPvp);
      loadContent(content);
      draws += compareRuns(report, seed);
    }
    expect(draws).toBeGreaterThan(3000);
  });
});

it.each([
  ['PvE', false],
  ['PvP', true],
])('a %s battle has the same result for the defender, and does not change its report', (_name, isPvp) => {
  let fights = 0;
  for (let seed = 1; seed <= 60; seed++) {
    const { content, report } = randomBattle(seed, isPvp);
    if (report.atkData.assistInfomation?.length) continue;
    loadContent(content);
    const before = structuredClone(report);
    const { summary, trace } = fight(report);
    expect(fightAsDefender(report), `seed ${seed}`).toEqual({ winner: summary.winner, trace });
    // The fight must not change the report: the same enemies fight again elsewhere.
    expect(report, `seed ${seed}`).toEqual(before);
    fights++;
  }
  expect(fights).toBeGreaterThan(30);
});

it('deciding a battle does not disturb the one on screen', () => {
  const { summary, trace } = fight(sixAgainstSix(1));
  const shown: string[] = [];
  const other = sixAgainstSix(2);
  const winner = playLate(sixAgainstSix(1), 1, (draw, place, value) => {
    if (draw % 200 === 0) new DuelStart().duelStart(other);
    shown.push([draw, place, value].join(' '));
  });
  expect([shown, winner]).toEqual([trace, summary.winner]);
});

it('the summary of a battle names its winner, survivors and most damaging heroes', () => {
  const { summary } = fight(sixAgainstSix(3));
  const { winner, atkLiveNum, defLiveNum, atkMvpInfo, defMvpInfo, atkPveInfo, defPveInfo } = summary;
  expect(winner === 1 ? defLiveNum : atkLiveNum).toBe(0);
  expect(winner === 1 ? atkLiveNum : defLiveNum).toBeGreaterThan(0);
  for (const mvp of [atkMvpInfo, defMvpInfo]) expect(mvp?.hurtNum).toBeGreaterThan(1000);
  for (const family of [atkPveInfo, defPveInfo]) expect(family?.fightNum).toBeGreaterThan(1000);
});
