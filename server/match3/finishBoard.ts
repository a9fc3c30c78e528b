import { XControl } from '../../src/match3/board/XControl';
import { type MoveRecord, RecordType } from '../../src/match3/board/XDefine';
import { isNormalHero } from '../../src/match3/board/XToolSearchGrid';
import { boardInput, type BoardStart } from './boards';

/** The move that a board advises. Where it has none, the best hero who can be moved goes into the fight. */
export function hintOf(board: XControl): MoveRecord {
  const hint = board.autoFindHeroData();
  return { msgType: RecordType.moveHero, msgData: hint.length === 2 ? hint : [bestToSend(board)] };
}

function bestToSend(board: XControl): number {
  const best = board.findHightQualityId();
  // The board also names heroes in locks, whom no player can move.
  if (isNormalHero(board, best)) return best;
  const free = [...board.heroMap.values()].filter(({ gridId }) => isNormalHero(board, gridId));
  return free.sort((a, b) => b.quality - a.quality || b.lv - a.lv)[0]?.gridId ?? best;
}

/** Plays a board to its end as the client does, for tests: first the given moves, then those that the board advises. */
export function finishBoard(
  start: BoardStart,
  first: readonly MoveRecord[] = [],
  extraSteps = 0,
): { records: MoveRecord[]; board: XControl } {
  const board = new XControl();
  board.initData(boardInput(start), false, extraSteps);
  const records: MoveRecord[] = [];
  const apply = (record: MoveRecord) => {
    records.push(record);
    board.runLogicData([record]);
  };
  first.forEach(apply);
  while (board.step > 0) apply(hintOf(board));
  apply({ msgType: RecordType.runAyou, msgData: null });
  return { records, board };
}
