import { allies } from '../../content/allies';
import { BattleResult, BattleStyle, TICKS_A_SECOND } from '../../src/battle/engine/defs/DuelEnums';
import type { DuelReport, DuelSideData } from '../../src/battle/engine/defs/DuelReport';
import { DuelSetRef } from '../../src/battle/engine/defs/DuelSetRef';
import { createBattle } from '../../src/battle/engine/formulas/DuelStart';
import {
  addAssist,
  type BoardUnit,
  heroSide,
  monsterSide,
} from '../../src/battle/engine/formulas/battleSides';
import { Ary2Propary } from '../../src/battle/engine/formulas/PropUtils';
import { getRawBattleData, getXiaoInitData, XiaoInitData } from '../../src/match3/board/XTool';
import { PKey } from '../../src/base/PKey';
import type { BattleEntry, PassId } from '../../src/base/tables';
import { RefData } from '../../src/base/RefData';
import { loadContent } from './loadContent';
import { playBoard } from './playBoard';

/*
 * Plays passes of the campaign like an average player, board and fight, to measure their difficulty. `npx tsx
 * tools/content/difficulty.ts` prints the results for all passes.
 */

export interface TestHero {
  family: number;
  lv: number;
  star: number;
  /** The share by which equipment and other things raise the stats of level and stars. */
  extra?: number;
}

export interface Outcome {
  isWon: boolean;
  units: number;
  /** The share of the player's units that survive. */
  left: number;
  seconds: number;
}

/** Makes board and battle use the content's tables. */
export function useContent(): void {
  const content = loadContent();
  RefData.refDataMgr = content;
  DuelSetRef.initDuelRef((table, key) => content.getRefDic(table, key));
}

const more = (share: number): number[] =>
  Ary2Propary(
    [PKey.addDamage, PKey.addPhyDefence, PKey.addHp].map((key) => [key, Math.round(share * 10000)]),
  );

/** The side of a player whose board has sent these units. */
export const playerSide = (team: readonly TestHero[], sent: readonly BoardUnit[]): DuelSideData =>
  heroSide(
    team.map(({ family, lv, star, extra = 0 }) => ({ id: family, lv, star, bt: more(extra) })),
    sent,
  );

/** The battle of a pass after its board has been played. */
export function passReport(pass: PassId, team: TestHero[], seed: number): DuelReport {
  const level = new XiaoInitData().setRawParams(BattleStyle.defalut, pass);
  const board = level.setHeroId(team.map(({ family }) => family));
  const seeds = [0, 1, 2, 3, 4].map((at) => seed + at);
  const { duelHero: sent } = playBoard(getXiaoInitData(board.setSeeds(seeds).toData()), 'hint');
  const atkData = playerSide(team, sent);
  const ally = allies[pass];
  if (ally) addAssist(atkData, ally);
  return {
    battleType: BattleStyle.defalut,
    randomSeed: [seed],
    atkData,
    defData: monsterSide((getRawBattleData(BattleStyle.defalut, pass) as BattleEntry).ad[0]),
  };
}

export const playPass = (pass: PassId, team: TestHero[], seed: number): Outcome =>
  outcomeOf(passReport(pass, team, seed));

/** Fights a battle to its end. */
export function outcomeOf(report: DuelReport): Outcome {
  const units = report.atkData.battleInfomation!.length;
  const { duel, start } = createBattle(report);
  start(true);
  const outcome = {
    isWon: duel.getWiner() === BattleResult.Win,
    units,
    left: duel.atkLiveNum / units,
    seconds: duel._timeIndex / TICKS_A_SECOND,
  };
  duel.removeControlData();
  return outcome;
}

interface Milestone {
  step: number;
  /** The usual level and stars of heroes at this step. */
  lv: number;
  stars: [number, number, number];
  families: [number, number, number];
  /** The share by which equipment and other things raise their stats. */
  extra: number;
}

const MILESTONES: Milestone[] = [
  { step: 0, lv: 1, stars: [10, 10, 10], families: [9, 1, 13], extra: 0 },
  { step: 3, lv: 7, stars: [30, 10, 10], families: [6, 1, 13], extra: 0 },
  { step: 9, lv: 13, stars: [30, 30, 20], families: [12, 6, 2], extra: 0 },
  { step: 26, lv: 24, stars: [30, 30, 20], families: [12, 6, 10], extra: 0.08 },
  { step: 34, lv: 32, stars: [40, 30, 30], families: [12, 8, 10], extra: 0.13 },
  { step: 44, lv: 43, stars: [50, 40, 30], families: [12, 8, 16], extra: 0.3 },
  { step: 52, lv: 48, stars: [50, 45, 30], families: [12, 8, 16], extra: 0.42 },
  { step: 58, lv: 52, stars: [50, 45, 45], families: [12, 8, 16], extra: 0.48 },
  { step: 67, lv: 59, stars: [50, 50, 45], families: [12, 8, 16], extra: 0.63 },
  { step: 80, lv: 68, stars: [50, 50, 50], families: [12, 8, 16], extra: 0.73 },
  { step: 91, lv: 79, stars: [50, 50, 50], families: [12, 8, 16], extra: 0.87 },
  { step: 97, lv: 82, stars: [50, 50, 50], families: [12, 8, 16], extra: 1.02 },
  { step: 107, lv: 90, stars: [60, 60, 60], families: [12, 8, 16], extra: 1.3 },
  { step: 116, lv: 98, stars: [80, 80, 80], families: [12, 8, 16], extra: 1.8 },
];

/** The team that most players have at a step of the campaign. */
export function usualTeam(step: number): TestHero[] {
  const at = MILESTONES.findLastIndex((one) => one.step <= step);
  const [now, next] = [MILESTONES[at], MILESTONES[at + 1] ?? MILESTONES[at]];
  const way = next === now ? 0 : (step - now.step) / (next.step - now.step);
  const between = (from: number, to: number) => from + (to - from) * way;
  return now.families.map((family, place) => ({
    family,
    star: now.stars[place],
    lv: Math.round(between(now.lv, next.lv)),
    extra: between(now.extra, next.extra),
  }));
}
