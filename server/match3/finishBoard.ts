import { XControl } from '../../src/match3/board/XControl';
import { type MoveRecord, RecordType } from '../../src/match3/board/XDefine';
import { boardInput, type BoardStart } from './boards';

/** The move that a board advises. */
export function hintOf(board: XControl): MoveRecord {
  const hint = board.autoFindHeroData();
  return { msgType: RecordType.moveHero, msgData: hint.length === 2 ? hint : [board.findHightQualityId()] };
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
