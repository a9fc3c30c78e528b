import { levelFor } from '../../content/tables/campaign';
import { BattleResult, BattleStyle, DuelType } from '../../src/battle/engine/defs/DuelEnums';
import { getHeroSortPosAry, getPosByDueldx, getPosBySxIdx } from '../../src/battle/engine/defs/DuelPositions';
import type { DuelReport, DuelSide } from '../../src/battle/engine/defs/DuelReport';
import { DuelSetRef } from '../../src/battle/engine/defs/DuelSetRef';
import type { Point } from '../../src/battle/engine/defs/rows';
import { createBattle } from '../../src/battle/engine/formulas/DuelStart';
import { HeroUtil } from '../../src/battle/engine/formulas/HeroUtil';
import { MonsterUtil } from '../../src/battle/engine/formulas/MonsterUtil';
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

const emptySide = (): Required<Pick<DuelSide, 'heroProperty' | 'heroData' | 'battleInfomation'>> => ({
  heroProperty: {},
  heroData: {},
  battleInfomation: [],
});
const familyOf = (unit: number) => Math.floor(unit / 1000);

function ourSide(team: TestHero[], sent: DuelHeroRecord[]): DuelSide {
  const side = emptySide();
  const families = team.map(({ family }) => family);
  team.forEach(({ family, lv, star }, at) => {
    const record = { id: family, lv, star };
    side.heroProperty[at + 1] = HeroUtil.makeHeroProperty(record);
    side.heroData[at + 1] = { family, skill: HeroUtil.getHeroSkillAry(record, false) };
  });
  const order = getHeroSortPosAry([...families]);
  for (const { heroId, index, lv } of sent) {
    const pos = getPosBySxIdx(order, heroId, index, DuelType.atkDuel) as Point;
    side.battleInfomation.push([heroId, pos, lv, families.indexOf(familyOf(heroId)) + 1]);
  }
  return side;
}

function theirSide({ ad: [{ aq, bb, attribute }] }: BattleEntry): DuelSide {
  const side = emptySide();
  const order = getHeroSortPosAry(aq.map(([unit]) => familyOf(unit)));
  aq.forEach(([unit, count], at) => {
    const family = familyOf(unit);
    side.heroProperty[at + 1] = MonsterUtil.getMonsterPropertyByAttrId(family, attribute[at]);
    side.heroData[at + 1] = { family, skill: HeroUtil.getHeroSkillAry({ id: family, lv: bb[at] }, false) };
    for (let index = 0; index < count; index++) {
      const pos = getPosByDueldx(order, unit, index, DuelType.defDuel) as Point;
      side.battleInfomation.push([unit, pos, 0, at + 1]);
    }
  });
  return side;
}

export function playPass(pass: PassId, team: TestHero[], seed: number): Outcome {
  const sent = playBoard(
    pass,
    team.map(({ family }) => family),
    seed,
  );
  const report: DuelReport = {
    battleType: BattleStyle.defalut,
    randomSeed: [seed],
    atkData: ourSide(team, sent),
    defData: theirSide(getRawBattleData(BattleStyle.defalut, pass) as BattleEntry),
  };
  const { duel, start } = createBattle(report);
  start(true);
  const outcome = {
    isWon: duel.getWiner() === BattleResult.Win,
    units: sent.length,
    left: duel.atkLiveNum / sent.length,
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
