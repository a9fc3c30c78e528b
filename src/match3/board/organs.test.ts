import { beforeEach, describe, expect, test } from 'vitest';
import { upsetGridHeroView } from './organEffects';
import { getRandomNearGridId } from './organTargets';
import {
  drawInput,
  feed,
  getEvents,
  registerBoardTables,
  scriptDraws,
  showBoard,
  startBoard,
  swap,
} from './testing';
import type { XControl } from './XControl';
import { RandomType, ToolEventEffectType, XEventMsgType } from './XDefine';
import type { ToolEvent } from './XDefine';
import * as XToolLogic from './XToolLogic';

beforeEach(() => registerBoardTables());

function makeBoard(rows: string): XControl {
  return startBoard(drawInput(rows)).board;
}

function runOrganStage(board: XControl) {
  return XToolLogic.runFraiseDetail(board, XToolLogic.sortFraiseId(board), []);
}

function runComboStage(board: XControl) {
  return XToolLogic.runComboTool(board, XToolLogic.sortFraiseId(board));
}

function skipWaiting(board: XControl): void {
  for (const hero of board.heroMap.values()) hero.updateLaunchWaitNum(-hero.launchWaitNum);
}

function listEffects(events: ToolEvent[]): unknown[][] {
  return events.flatMap(({ toolEffect }) =>
    toolEffect.map((effect) => [
      effect.gridId,
      ToolEventEffectType[effect.effectType],
      effect.effectArguments,
    ]),
  );
}

describe('the organ stage', () => {
  // the organ stands on cell 4; its neighbours are 3 (up), 5 (down), 1 (left) and 7 (right)
  const around = (organ: string) => makeBoard(`a1 b2 c3 / b1 ${organ} a5 / c2 a3 b4`);

  test.each([
    [101, [6], 'a1 b2 c3 / .. 101+2 a5 / c2 a3 b4'],
    [102, [], 'a1 .. c3 / .. 102+1 .. / c2 .. b4'],
    [103, [3], 'a1 103+2 c3 / b1 b2 a5 / c2 a3 b4'],
    [104, [2], 'a1 b2 c3 / b1 a5 104+2 / c2 a3 b4'],
    [105, [], '.. b2 c3 / b1 105+2 a5 / c2 a3 b4'],
    [106, [], '.. b2 c3 / b1 106+2 a5 / c2 a3 b4'],
    [201, [], 'a1 b3+1 c3 / b2+1 201+1 a5+1 / c2 a4+1 b4'],
    [205, [], 'a1 b2 c3 / b1 205+2 a5 / c2 a3 b4'],
    [212, [], 'a1 b2+2 c3 / b1+2 212+1 a5+2 / c2 a3+2 b4'],
    [223, [0], '223+2 b2 c3 / b1 a1+2 a5 / c2 a3 b4'],
    [224, [], 'a1+1 b2+1 c3+1 / b1+1 224+1 a5+1 / c2+1 a3+1 b4+1'],
    [225, [9], 'a1 b2 c3 / b2 225+1 a5 / c2 a3 b4'],
    [302, [], 'a1 b2 c3 / b1 302+1 a5 / c2 a3 b4'],
    [305, [8], '.. b2 c3 / b1 305+1 a5 / c2 a3 b4'],
    [407, [], 'a1 b2 c3 / .. 407+1 .. / c2 a3 b4'],
    [408, [], 'a1 .. c3 / b1 408+1 a5 / c2 .. b4'],
    [413, [], 'a3 b4 b1 / c3 413+2 c2 / a5 a1 b2'],
    [414, [], 'a1 b2 c3 / b1 414+2 a5 / c2 a3 b4'],
    [415, [1, 3], 'a1 b2 c3 / b1 415+2 a5 / c2 c3 b4'],
    [416, [], 'a1 b1 c3 / b1 416+2 a4 / c2 a2 b4'],
    [417, [], 'a1 b2 c3 / b1 417+2 a4 / c2 a3 b4'],
    [419, [], 'a1 b1 c3 / b1 419+2 a4 / c2 a2 b4'],
    [420, [], '.. .. .. / .. 420+2 .. / .. .. ..'],
    [421, [4, 5, 7, 8], 'a1 b3 c3 / b1 421+1 a5 / c2 a2 b4'],
  ])('changes the board by organ %i with the draws %j', (toolId, draws, after) => {
    const board = around(`${toolId}+2`);
    skipWaiting(board);
    const left = scriptDraws(board, RandomType.tool, draws);
    runOrganStage(board);
    expect(showBoard(board)).toBe(after);
    expect(left).toEqual([]);
  });

  test.each([
    [101, [6], [[1, 'delete', null]]],
    [104, [2], [[7, 'switchHero', [4, 7, true]]]],
    [105, [], [[0, 'addDuelHero', [1001, undefined, 9]]]],
    [
      223,
      [0],
      [
        [0, 'updateHero', [2, 0]],
        [0, 'switchHero', [4, 0, false]],
      ],
    ],
    [302, [], [[4, 'sendDuelSkill', [9001, undefined]]]],
    [
      410,
      [],
      [
        [1, 'grey', null],
        [7, 'grey', null],
      ],
    ],
    [414, [], [[4, 'sendDuelSkill', [9002]]]],
    [415, [1, 3], [[5, 'replaceHero', [0, 3003]]]],
    [
      416,
      [],
      [
        [3, 'updateHero', [0, -1]],
        [5, 'updateHero', [0, -1]],
        [7, 'updateHero', [0, -1]],
      ],
    ],
  ])('tells the screen what organ %i did', (toolId, draws, effects) => {
    const board = around(`${toolId}+2`);
    skipWaiting(board);
    scriptDraws(board, RandomType.tool, draws);
    expect(listEffects(runOrganStage(board).eventMap)).toEqual(effects);
  });

  test('sends a hero to battle with its level and buff 9', () => {
    const board = makeBoard('b3+2 a1 a2 / a3 105+1 a4 / b1 b2 b4');
    runOrganStage(board);
    const unit = { heroId: 2003, lv: 2, index: 0, skillId: 0, buffId: 9, familyIndex: 1 };
    expect(board.logicData.onceDuelHero).toEqual([unit]);
  });

  test('keeps a darkened hero on the board, but out of the hints', () => {
    const board = around('104+1');
    scriptDraws(board, RandomType.tool, [2]);
    runOrganStage(board);
    expect([board.heroMap.get(4)!.getIsBlackState(), board.heroMap.get(4)!.grey]).toEqual([true, true]);
  });

  test('takes hits from stones, and lets an organ freed from its stone wait for one stage', () => {
    const board = makeBoard('303+3 a1 b1*2 / b1 201+3*1 a2 / a3 b3 c1');
    const { eventMap } = runOrganStage(board);
    expect(listEffects(eventMap)).toEqual([
      [4, 'updateGridType', [0, 4, -1]],
      [6, 'updateGridType', [0, 6, -1]],
    ]);
    expect(showBoard(board)).toBe('303+2 a1 b1*1 / b1 201+3 a2 / a3 b3 c1');
    const actors = () => runOrganStage(board).eventMap.map(({ toolId }) => toolId);
    expect([actors(), actors()]).toEqual([[303], [201]]);
  });

  test('takes a use from a random organ without heroes around it, but not from a removing one', () => {
    const board = makeBoard('101+1 225+2 / -- --');
    const draws = scriptDraws(board, RandomType.tool, [5]);
    expect(runOrganStage(board)).toEqual({ eventMap: [], delToolEventMap: [] });
    expect([showBoard(board), draws]).toEqual(['101+1 225+1 / -- --', []]);
  });

  test('lets only the first of two organs change a hero, and removes used-up organs', () => {
    const board = makeBoard('201+1 a1 / -- 212+1');
    const { eventMap, delToolEventMap } = runOrganStage(board);
    expect(showBoard(board)).toBe('.. a2+1 / -- ..');
    expect(eventMap.map(({ toolId, isExpend, isExpendCombo }) => [toolId, isExpend, isExpendCombo])).toEqual([
      [201, true, false],
    ]);
    expect(listEffects(delToolEventMap)).toEqual([
      [0, 'delete', null],
      [3, 'delete', null],
    ]);
  });

  test('leaves a piece as it is when the drawn family is missing from the line-up', () => {
    const board = makeBoard('415+1 a3 / -- --');
    board.upHeroId.pop();
    const draws = scriptDraws(board, RandomType.tool, [0, 1, 0, 2]);
    expect(runOrganStage(board).eventMap).toEqual([]);
    expect(showBoard(board)).toBe('415+1 a3 / -- --');
    runOrganStage(board);
    expect([showBoard(board), draws]).toEqual(['415+1 b3 / -- --', []]);
  });
});

describe('the combo stage', () => {
  test.each([
    // Organs 213 to 215 act in their row, column or both: quality 1 becomes 2, or 2 becomes 3, for 3 or 4 combo
    ['213+2', 3, 'a1 b2 c3 / b2 213+1 a5 / c2 a1 b4'],
    ['214+2', 3, 'a1 b2 c3 / b1 214+1 a5 / c2 a2 b4'],
    ['215+2', 4, 'a1 b3 c3 / b1 215+1 a5 / c2 a1 b4'],
    ['216+2', 3, 'a1+1 b2+1 c3+1 / b1+1 216+1 a5+1 / c2+1 a1+1 b4+1'],
    ['219+2', 5, '.. b2 c3 / .. 219+1 a5 / c2 .. b4'],
    ['410+2', 4, 'a1 b2 c3 / b1 410+1 a5 / c2 a1 b4'],
    ['410+1', 4, 'a1 b2 c3 / b1 .. a5 / c2 a1 b4'],
    ['414+2', 3, 'a1 b2 c3 / b1 414+1 a5 / c2 a1 b4'],
  ])('lets organ %s act for %i combo', (organ, price, after) => {
    const rows = `a1 b2 c3 / b1 ${organ} a5 / c2 a1 b4`;
    const board = makeBoard(rows);
    XToolLogic.updateComBo(board, price - 1);
    runComboStage(board);
    expect(showBoard(board)).toBe(rows);
    XToolLogic.updateComBo(board, 2);
    const tool = board.heroMap.get(4)!;
    runComboStage(board);
    expect([showBoard(board), tool.combo]).toEqual([after, 1]);
  });

  test('keeps heroes on the board when an organ sends copies of them', () => {
    const board = makeBoard('a1 b3+2 / 218+2 --');
    XToolLogic.updateComBo(board, 4);
    const [event] = runComboStage(board).eventMap;
    expect([event.isExpend, event.isExpendCombo]).toEqual([true, true]);
    expect(listEffects([event])).toEqual([[0, 'copyHeroAddDuelHero', [0, undefined, undefined, 0]]]);
    expect(showBoard(board)).toBe('a1 b3+2 / 218+1 --');
    expect(board.logicData.onceDuelHero.map(({ heroId, lv }) => [heroId, lv])).toEqual([[1002, 0]]);
  });

  test('takes the combo of an organ that then finds no hero', () => {
    const board = makeBoard('215+2 -- / -- a2');
    XToolLogic.updateComBo(board, 5);
    expect(runComboStage(board)).toEqual({ eventMap: [], delToolEventMap: [] });
    expect([board.heroMap.get(0)!.combo, board.heroMap.get(0)!.lv]).toEqual([1, 2]);
  });

  test('gives no combo to organs in stones or freshly freed ones', () => {
    const board = makeBoard('216+2*1 216+2 / 216+2 a1');
    board.heroMap.get(1)!.setActivateState(false);
    XToolLogic.updateComBo(board, 2);
    expect([0, 1, 2].map((gridId) => board.heroMap.get(gridId)!.combo)).toEqual([0, 0, 2]);
  });
});

test("getRandomNearGridId draws again when a neighbour can't be taken", () => {
  const board = makeBoard('a1 101+1 a1 / a1*1 104+1 a1 / a1 a2 a1');
  // down, up, right, left: refused are the organ above, the stone at the left and the taken cell below
  const draws = scriptDraws(board, RandomType.tool, [1, 2, 0, 5]);
  expect([getRandomNearGridId(board, 4, [5], []), draws]).toEqual([7, []]);
  scriptDraws(board, RandomType.tool, [3]);
  expect(getRandomNearGridId(board, 4, [], [3, 1, 7])).toBe(5);
});

test.each([
  [
    [5, 3, 9],
    [
      [3, 5],
      [5, 9],
      [9, 3],
    ],
  ],
  [
    [3, 5],
    [
      [3, 5],
      [5, 3],
    ],
  ],
  [
    [1, 2, 3, 4, 5],
    [
      [2, 4],
      [4, 2],
      [1, 3],
      [3, 5],
      [5, 1],
    ],
  ],
  [[7], []],
])('shuffling the cells %j moves %j', (cells, moves) => {
  const board = makeBoard('a1 b1 c1 a2 / b2 c2 a3 b3 / c3 a4 b4 c4 / a5 b5 c5 a1');
  const before = new Map([...board.heroMap].map(([gridId, hero]) => [gridId, hero.heroId]));
  const [effect] = upsetGridHeroView(board, cells);
  expect(effect).toEqual({
    gridId: -1,
    effectType: ToolEventEffectType.reset,
    effectArguments: new Map(moves as [number, number][]),
  });
  for (const [from, to] of moves) expect(board.heroMap.get(to)!.heroId).toBe(before.get(from));
});

test.each([
  [3004, 3, 3005],
  [3002, -4, 3001],
  [3002, 1, 3003],
  [205, 1, 205],
])('piece %i with a quality change of %i becomes %i', (heroId, change, result) => {
  expect(XToolLogic.logicHeroId(heroId, change)).toBe(result);
});

test('hints use darkened heroes again after the next move, unless an organ still darkens them', () => {
  const { board } = startBoard(drawInput('a1 b2 c3 b4 / b1 410+1 a5 c1 / c2 a3 b4 c5 / a2 b3 c4 a4'));
  const dark = () => [...board.heroMap].flatMap(([gridId, hero]) => (hero.getIsBlackState() ? [gridId] : []));
  const move = () => board.runLogicData([swap(0, 15)]);
  move();
  move();
  expect(dark()).toEqual([1, 9, 13]);
  move();
  expect([dark(), board.findHightQualityId()]).toEqual([[1, 9, 13], 14]);
  board.heroMap.get(5)!.updateCombo(4);
  move();
  expect([dark(), board.findHightQualityId()]).toEqual([[], 9]);
});

test('a hero who is dropped on an organ frees those whom another organ has darkened', () => {
  const { board } = startBoard(drawInput('a1 b2 c3 205+2 / b1 410+1 a5 c1 / c2 a3 b4 c5 / a2 b3 c4 a4'));
  const darkened = () => [...board.heroMap.values()].filter((hero) => hero.getIsBlackState()).length;
  board.runLogicData([swap(0, 15)]);
  board.runLogicData([swap(0, 15)]);
  expect(darkened()).toBe(3);
  expect([board.runLogicData([feed(2, 12)]), darkened()]).toEqual([true, 0]);
});

test('after a move the organs act in turn, wait, and leave when they are used up', () => {
  const { board, messages } = startBoard(
    drawInput(`
      a1 b2 c3 b4
      b1 201+1 a5 c1
      c2 a3 b4 224+5
      a2 b5 c4 a4
    `),
  );
  board.runLogicData([swap(0, 15)]);
  const names = getEvents(messages)[0].map(({ msgType }) => XEventMsgType[msgType]);
  expect(names.slice(0, 4)).toEqual(['switchHero', 'runTool', 'delTool', 'updateAllGridHero']);
  expect(names.at(-1)).toBe('updateToolWaitNum');
  expect(board.heroMap.get(14)!.lv).toBe(5);
  board.runLogicData([swap(0, 15)]);
  expect(board.heroMap.get(14)!.lv).toBe(4);
});
