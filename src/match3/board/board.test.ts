import { beforeEach, expect, test } from 'vitest';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { replayBoard } from './replay';
import {
  CLOSE,
  drag,
  feed,
  getBoardState,
  makeInput,
  registerBoardTables,
  shoot,
  startBoard,
  swap,
} from './testing';
import { findBoardFault, makeRandomInput, playRandomly } from './testingRandom';
import type { XiaoInput } from './XDefine';

beforeEach(() => registerBoardTables());

test('a replay on the server and a resumed screen get the board that the player left', () => {
  for (let seed = 1; seed <= 120; seed++) {
    const { board } = startBoard(makeRandomInput(seed));
    playRandomly(board, seed, () => expect(findBoardFault(board), `seed ${seed}`).toBe(null));
    const text = JSON.stringify(board.recordProcess);
    const replay = replayBoard(makeRandomInput(seed), text);
    expect(replay.refusal, `seed ${seed}`).toBe(null);
    expect(getBoardState(replay.board!), `seed ${seed}`).toBe(getBoardState(board));
    const resumed = startBoard({ ...makeRandomInput(seed), progress: JSON.parse(text) });
    expect(getBoardState(resumed.board), `seed ${seed}`).toBe(getBoardState(board));
  }
});

const makeBoard = (given: Partial<XiaoInput> = {}) =>
  makeInput({ step: 1, weaponSkillData: [{ skillId: 1, num: 1, max: 1 }], ...given });

test.each([
  ['not json', 'not a list'],
  ['{"msgType":0}', 'not a list'],
  [[null], 'malformed'],
  [[{ msgType: 7, msgData: null }], 'malformed'],
  [[swap(0, 49)], 'malformed'],
  [[swap(0, -1)], 'malformed'],
  [[swap(0, 1.5)], 'malformed'],
  [[{ msgType: 0, msgData: [0, 1, 2] }], 'malformed'],
  [[shoot(0, 1, 3)], 'malformed'],
  [[shoot(0, 2, 0), swap(0, 1), CLOSE], 'refused'],
  [[feed(0, 1), swap(0, 1), CLOSE], 'cannot be moved'],
  [[swap(0, 1), swap(0, 1), CLOSE], 'refused'],
  [[swap(0, 1), CLOSE, CLOSE], 'refused'],
  [[CLOSE], 'steps left'],
  [[swap(0, 1)], 'not finished'],
])('replayBoard refuses the record %j', (records, refusal) => {
  const text = typeof records === 'string' ? records : JSON.stringify(records);
  expect(replayBoard(makeBoard(), text).refusal).toContain(refusal);
});

test.each([
  ['an organ that changes places with a hero', { replaceHeroId: 202 }, swap(0, 1)],
  ['a hero in a stone who changes places', { gridType: 1 }, swap(1, 0)],
  ['a hero in a lock who goes into the fight', { gridType: -1 }, drag(0)],
  ['a hero in a lock who is dropped on an organ', { gridType: -1 }, feed(0, 8)],
])('replayBoard refuses a move that no screen allows: %s', (_, held, move) => {
  // Cells count from 1 in the settings of a map.
  const settings = [
    { gridId: 1, gridType: 0, replaceHeroId: -1, attr: 1, params: null, ...held },
    { gridId: 9, gridType: 0, replaceHeroId: 205, attr: 1, params: null },
  ];
  const text = JSON.stringify([move, CLOSE]);
  expect(replayBoard(makeBoard({ mapSetting: settings }), text).refusal).toContain('cannot be moved');
});

test('replayBoard accepts extra steps, an arena round without moves and a shot that hits nothing', () => {
  const replay = (input: XiaoInput, records: unknown[], extraSteps = 0) =>
    replayBoard(input, JSON.stringify(records), extraSteps).refusal;
  expect(replay(makeBoard(), [swap(0, 1), drag(0), CLOSE], 1)).toBe(null);
  // A round of the merged arena ends when its time is up, even with moves left
  expect(replay(makeBoard({ duelType: BattleStyle.arenaMerge }), [])).toBe(null);
  // A shot at a hero in a stone hits nothing and costs its use, but the record is valid
  const input = makeBoard({
    mapSetting: [{ gridId: 1, gridType: 1, replaceHeroId: -1, attr: 0, params: null }],
  });
  expect(replay(input, [shoot(0, 1, 0), swap(1, 2), CLOSE])).toBe(null);
});
