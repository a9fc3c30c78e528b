import { levelFor } from '../../content/tables/campaign';
import { BattleResult, BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { DuelSetRef } from '../../src/battle/engine/defs/DuelSetRef';
import { createBattle } from '../../src/battle/engine/formulas/DuelStart';
import { heroSide, monsterSide } from '../../src/battle/engine/formulas/battleSides';
import { XControl } from '../../src/match3/board/XControl';
import { type DuelHeroRecord, RecordType } from '../../src/match3/board/XDefine';
import { getRawBattleData, getXiaoInitData, XiaoInitData } from '../../src/match3/board/XTool';
import type { BattleEntry, PassId } from '../../src/base/tables';
import { RefData } from '../../src/base/RefData';
import { loadContent } from './loadContent';

/*
 * Plays campaign passes as an average player would, board and fight, to see how hard they are.
 * `npx tsx tools/content/difficulty.ts` prints all of them.
 */

export interface TestHero {
  family: number;
  lv: number;
  star: number;
}

export interface Outcome {
  isWon: boolean;
  units: number;
  /** Share of our units that still stand. */
  left: number;
  seconds: number;
}

const TICKS_A_SECOND = 6;

/** Makes the content the tables of board and battle. */
export function useContent(): void {
  const content = loadContent();
  RefData.refDataMgr = content;
  DuelSetRef.initDuelRef((table, key) => content.getRefDic(table, key));
}

/** Plays a board with its hints alone; without one, the best hero is sent off. */
function playBoard(pass: PassId, families: number[], seed: number): DuelHeroRecord[] {
  const level = new XiaoInitData().setRawParams(BattleStyle.defalut, pass).setHeroId(families);
  const board = new XControl();
  board.initData(getXiaoInitData(level.setSeeds([0, 1, 2, 3, 4].map((at) => seed + at)).toData()));
  while (board.step > 0) {
    const hint: number[] = board.autoFindHeroData();
    const msgData = hint.length === 2 ? hint : [board.findHightQualityId()];
    board.runLogicData([{ msgType: RecordType.moveHero, msgData }]);
  }
  if (!board.logicData.runAYou) board.runLogicData([{ msgType: RecordType.runAyou, msgData: [] }]);
  return board.duelHero;
}

/** The battle of a pass after its board. */
export function passReport(pass: PassId, team: TestHero[], seed: number): DuelReport {
  const sent = playBoard(
    pass,
    team.map(({ family }) => family),
    seed,
  );
  return {
    battleType: BattleStyle.defalut,
    randomSeed: [seed],
    atkData: heroSide(
      team.map(({ family, lv, star }) => ({ id: family, lv, star })),
      sent,
    ),
    defData: monsterSide((getRawBattleData(BattleStyle.defalut, pass) as BattleEntry).ad[0]),
  };
}

export function playPass(pass: PassId, team: TestHero[], seed: number): Outcome {
  const report = passReport(pass, team, seed);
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

/** What most players have by a step of the campaign. */
export function usualTeam(step: number): TestHero[] {
  const milestones: [step: number, star: number, families: number[]][] = [
    [54, 40, [12, 19, 14]],
    [45, 30, [12, 7, 14]],
    [36, 30, [6, 7, 14]],
    [27, 20, [6, 11, 2]],
    [15, 20, [6, 1, 2]],
    [6, 10, [1, 2, 5]],
    [0, 10, [9, 1, 13]],
  ];
  const [, star, families] = milestones.find(([from]) => step >= from)!;
  return families.map((family) => ({ family, star, lv: Math.round(levelFor(step)) }));
}
