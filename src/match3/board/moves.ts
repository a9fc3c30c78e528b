import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { LOG, LogLevel } from '../../base/LOG';
import { initiativeRemoraAction, runWeaponTool } from './actions';
import { updateCleanUp } from './clearing';
import { updateAllGridHero } from './refill';
import type { XControl } from './XControl';
import {
  deepClone,
  RecordType,
  XControlToViewMsg,
  XEventMsgType,
  XSKillTYPE,
  type MoveRecord,
} from './XDefine';
import { _updateToolWaitNum } from './XToolLogic';
import * as XToolXSkill from './XToolXSkill';

export function runLogicData(board: XControl, records: MoveRecord[] | null | undefined): boolean | undefined {
  board.logicData.hintXiaoData = [];
  if (!records) return undefined;
  if (board.step === 0 && (board.logicData.runAYou || records[0]?.msgType !== RecordType.runAyou)) {
    LOG.I('异常！！！ 开挂拉黑！！！');
    return false;
  }
  for (const record of records) board.recordProcess.push(deepClone(record));
  let isClean = true;
  for (const record of records) {
    const { msgType } = record;
    // A move beyond the last one is still applied, because the whole list is already recorded
    if (board.step === 0 && (msgType === RecordType.moveHero || msgType === RecordType.useTool))
      isClean = false;
    if (!runLogicItem(board, record)) isClean = false;
  }
  return isClean;
}

/** Applies one record; false when it failed. */
function runLogicItem(board: XControl, { msgType, msgData }: MoveRecord): boolean {
  const { logicData } = board;
  logicData.combo = 0;
  switch (msgType) {
    case RecordType.moveHero:
      freeDarkened(board);
      logicData.runFraiseState = true;
      logicData.runBraveTowerState = true;
      if (board.xskillData.length > 0) logicData.runXSkillState = true;
      return logicMoveHero(board, msgData);
    case RecordType.useTool:
      freeDarkened(board);
      return initiativeRemoraAction(board, msgData[0], msgData[1]);
    case RecordType.runAyou:
      board.runAyouLogic();
      return true;
    case RecordType.useWeapon:
      return runWeaponTool(board, msgData);
    default:
      return true;
  }
}

/** Organs darken heroes for one move. The screen frees them at the same moment. */
function freeDarkened(board: XControl): void {
  for (const hero of board.heroMap.values()) {
    hero.grey = false;
    hero.setBlackFilte(false);
  }
}

/** One cell: the piece is dragged off the board. Two cells: their pieces change places. */
function logicMoveHero(board: XControl, cells: number[]): boolean {
  return cells.length === 1 ? dragHero(board, cells[0]) : switchHero(board, cells[0], cells[1]);
}

function dragHero(board: XControl, gridId: number): boolean {
  const hero = board.heroMap.get(gridId);
  if (!hero?.IsMerge) return false;
  const { heroId, lv } = hero;
  if (hero.quality < 4) board.updateStep(-1);
  board._addDuelHero(heroId, 1, lv);
  board.addEventData(XEventMsgType.dragSingleHero, [heroId, lv, 1]);
  updateAllGridHero(board, [gridId]);
  board.addEventData(XEventMsgType.updateAllGridHero, [gridId]);
  updateCleanUp(board);
  return true;
}

function switchHero(board: XControl, from: number, to: number): boolean {
  board.updateStep(-1);
  const { heroMap } = board;
  const heroFrom = heroMap.get(from);
  const heroTo = heroMap.get(to);
  if (!heroFrom || !heroTo) return false;
  heroFrom.gridId = to;
  heroTo.gridId = from;
  heroMap.set(to, heroFrom);
  heroMap.set(from, heroTo);
  board.addEventData(XEventMsgType.switchHero, [from, to]);
  updateCleanUp(board, from, to);
  return true;
}

/** Ends a record: its units and its events go out, the counters of organs and board skills advance. */
export function recordEventComplete(board: XControl): void {
  const { logicData } = board;
  if (board._isHeard) board.sendMsgToView(XControlToViewMsg.addDuelHero, deepClone(logicData.onceDuelHero));
  logicData.recordOnceDuelHero();
  _updateToolWaitNum(board);
  _updateSkillWaitNum(board);
  if (board.step === 0 && logicData.runAYou) finishBoard(board);
  if (board._isHeard) board.sendMsgToView(XControlToViewMsg.eventArray, deepClone(board._eventData));
  board._eventData = [];
}

function _updateSkillWaitNum(board: XControl): void {
  for (const hero of board.heroMap.values()) {
    if (hero.skillType === XSKillTYPE.two) hero.recordSkillWaitNum();
  }
}

function finishBoard(board: XControl): void {
  XToolXSkill.runXSkillTypeThree(board, false);
  board.addEventData(XEventMsgType.startDuel, null);
  if (!LOG.isOn(LogLevel.Info)) return;
  LOG.I('操作数据：' + JSON.stringify(board.recordProcess));
  LOG.I('产出英雄：' + JSON.stringify(board.logicData.duelHero));
}

/** Starts a new round. Cells, pieces and random streams stay as they are. */
export function resetStep(board: XControl, count: number): void {
  const { logicData } = board;
  logicData.initStep = count;
  board.recordProcess = [];
  board._rawData.step = 0;
  board.updateStep(count);
  if (board._rawData.duelType === BattleStyle.arenaMerge) logicData.addHeroDefIndex = 1;
  logicData.resetData();
}

/** The units sent to battle, counted by piece id and level: [piece id, count, level]. */
export function duelHeroSimplify(board: XControl): [number, number, number][] {
  const byHero = new Map<number, Map<number, number>>();
  for (const { heroId, lv } of board.duelHero) {
    let counts = byHero.get(heroId);
    if (!counts) byHero.set(heroId, (counts = new Map()));
    counts.set(lv, (counts.get(lv) ?? 0) + 1);
  }
  return [...byHero].flatMap(([heroId, counts]) =>
    [...counts].map(([lv, count]): [number, number, number] => [heroId, count, lv]),
  );
}

export function getHeroNum(heroId: number): number {
  return Math.max(1, (heroId % 10) - 1);
}

/** The boxes of each family: the total worth of its units. */
export function getBoxArrayNum(board: XControl): number[] {
  const boxes = [0, 0, 0];
  for (const { heroId, familyIndex } of board.duelHero) {
    if (familyIndex >= 0) boxes[familyIndex] += getHeroNum(heroId);
  }
  return boxes;
}

export function getBoxNum([a, b, c]: [number, number, number]): number {
  return a - c <= 0 ? 0 : Math.min(b, a - c);
}
