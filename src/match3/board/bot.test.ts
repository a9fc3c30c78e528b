import { beforeEach, expect, test } from 'vitest';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { PseudoRandom } from '../../battle/engine/defs/PseudoRandom';
import {
  CLOSE,
  drag,
  feed,
  getBoardState,
  KNOWN_ORGANS,
  makeInput,
  registerBoardTables,
  swap,
} from './testing';
import { XControl } from './XControl';
import { XControlToViewMsg, XEventMsgType } from './XDefine';
import type { BraveTowerRecord, MoveRecord, SettingRecord, XiaoInput } from './XDefine';

beforeEach(() => registerBoardTables());

/** A new input each time: a board writes into its own. */
function makeRandomInput(seed: number, duelType: BattleStyle): XiaoInput {
  const random = new PseudoRandom(seed);
  const pick = <T>(choices: readonly T[]): T => choices[random.next() % choices.length];
  const makeSetting = (): SettingRecord => ({
    gridId: 1 + (random.next() % 49),
    gridType: pick([-2, -1, 0, 0, 0, 1, 2]),
    replaceHeroId: pick([-1, pick(KNOWN_ORGANS)]),
    attr: [1 + (random.next() % 3)],
    params: null,
  });
  return makeInput({
    duelType,
    step: 12,
    seed: [seed, seed + 1, seed + 2, seed + 3, seed + 4],
    mapSetting: Array.from({ length: random.next() % 12 }, makeSetting),
    xskillData: duelType === BattleStyle.witBattle ? [1, 2, 3, 4] : [],
    braveTowerData: duelType === BattleStyle.braveTower ? [0, 1, 2].map(makeTowerRecord) : [],
  });
}

function makeTowerRecord(pos: number): BraveTowerRecord {
  const counters = { runFreezeNum: 0, runWaitNum: 0, runDie: 0, action: false };
  return { pos, heroId: pos + 1, freezeNum: 2, waitNum: 3, eid: 100 + pos, ...counters };
}

/** What a player does who follows the hints. */
function followHint(board: XControl): MoveRecord {
  const organTip = board.getTipUseJiGuanData();
  if (organTip) return feed(...organTip[0]);
  const move = board.autoFindHeroData();
  if (move.length === 2) return swap(move[0], move[1]);
  const plan = move.length === 0 ? board.showSingleGridData() : null;
  return plan ? swap(...plan[0]) : drag(board.findHightQualityId());
}

test.each([
  BattleStyle.defalut,
  BattleStyle.abyss,
  BattleStyle.witBattle,
  BattleStyle.arenaMerge,
  BattleStyle.braveTower,
])('boards of battle type %i play to their end through hints, and replay to the same end', (duelType) => {
  for (let seed = 1; seed <= 40; seed++) {
    let lastEvents: XEventMsgType[] = [];
    const board = new XControl(([kind, data]) => {
      if (kind === XControlToViewMsg.eventArray) lastEvents = data.flat().map((event: any) => event.msgType);
    });
    board.initData(makeRandomInput(seed, duelType));
    while (board.step > 0) {
      const record = followHint(board);
      expect(board.runLogicData([record]), `seed ${seed}, ${JSON.stringify(record)}`).toBe(true);
    }
    board.runLogicData([CLOSE]);
    expect(lastEvents, `seed ${seed}`).toContain(XEventMsgType.startDuel);

    const progress = JSON.parse(JSON.stringify(board.recordProcess));
    const replay = new XControl();
    replay.initData({ ...makeRandomInput(seed, duelType), progress });
    expect(getBoardState(replay), `seed ${seed}`).toBe(getBoardState(board));
  }
});

test('a hinted move always sends a unit to battle', () => {
  for (let seed = 1; seed <= 40; seed++) {
    const board = new XControl();
    board.initData(makeRandomInput(seed, BattleStyle.defalut));
    while (board.step > 0) {
      const [from, to] = board.autoFindHeroData();
      const units = board.duelHero.length;
      board.runLogicData([swap(from, to)]);
      expect(board.duelHero.length, `seed ${seed}, [${from}, ${to}]`).toBeGreaterThan(units);
    }
  }
});
