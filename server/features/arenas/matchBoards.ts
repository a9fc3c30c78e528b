import { BattleStyle } from '../../../src/battle/engine/defs/DuelEnums';
import { playRecords } from '../../../src/match3/board/replay';
import { XControl } from '../../../src/match3/board/XControl';
import { type MoveRecord, RecordType } from '../../../src/match3/board/XDefine';
import { getXiaoRawStep, type XiaoData } from '../../../src/match3/board/XTool';
import { boardInput } from '../../match3/boards';
import { hintOf } from '../../match3/finishBoard';

/**
 * The board of one of two who play against each other. It lasts through all rounds: the pieces stay where they are, the
 * steps and the list of moves begin anew.
 */
export interface MatchBoard {
  mapId: number;
  families: number[];
  seeds: number[];
  /** Of somebody who has left the page and come back: what lay there when the round began in which he came. */
  saved?: Pick<XiaoData, 'mapHero' | 'mapSetting'>;
  /** The round that it began with, from 1. */
  from: number;
  /** All moves since then, by round. */
  rounds: MoveRecord[][];
}

export const stepsOf = (mapId: number, round: number): number =>
  getXiaoRawStep(BattleStyle.arenaMerge, mapId, round);

/** As it lies now. */
export function lay({ mapId, families, seeds, saved, from, rounds }: MatchBoard): XControl {
  const board = new XControl();
  const layout = { ...saved, step: stepsOf(mapId, from) };
  const start = { battleType: BattleStyle.arenaMerge, level: mapId, families, seeds, weapons: [], layout };
  board.initData(boardInput(start), false);
  rounds.forEach((records, at) => {
    if (at > 0) board.resetStep(stepsOf(mapId, from + at));
    for (const record of records) board.runLogicData([record]);
  });
  return board;
}

/** All that a client has done in a round: it tells that after each move. With the last ones come no `steps`. */
export interface Told {
  text: string;
  steps?: number;
}

const textOf = (records: readonly MoveRecord[] | undefined): string => JSON.stringify(records ?? []);
const startsWith = (text: string, records: string): boolean => text.startsWith(records.slice(0, -1));

/** Whether these moves go on with those of the round before: they have been long on their way. */
export function isOfRoundBefore({ rounds }: MatchBoard, { text }: Told): boolean {
  const [before = [], running = []] = rounds.slice(-2);
  return rounds.length > 1 && running.length === 0 && before.length > 0 && startsWith(text, textOf(before));
}

/**
 * Takes the moves of the running round, or of the one before, and gives the board after them. What comes late and is known
 * changes nothing. Says why nobody who keeps to the rules can have made them.
 */
export function takeMoves(own: MatchBoard, { text, steps }: Told, isBefore = false): XControl | string {
  const at = own.rounds.length - (isBefore ? 2 : 1);
  if (at < 0) return 'the board is newer than the moves';
  const before = own.rounds.slice(0, at);
  const known = textOf(own.rounds[at]);
  if (text.length < known.length && startsWith(known, text))
    return lay({ ...own, rounds: own.rounds.slice(0, at + 1) });
  if (!startsWith(text, known)) return 'other moves than before';
  const board = lay({ ...own, rounds: [...before, []] });
  const refusal = playRecords(board, text);
  if (refusal !== null) return refusal;
  if (board.step !== (steps ?? board.step)) return `${board.step} steps instead of ${steps}`;
  own.rounds[at] = JSON.parse(text) as MoveRecord[];
  return board;
}

/** The move that the board advises; after the last one its closing. */
export function moveByHint(own: MatchBoard): XControl {
  const board = lay(own);
  const play = (record: MoveRecord): void => {
    own.rounds.at(-1)!.push(record);
    board.runLogicData([record]);
  };
  play(hintOf(board));
  if (board.step === 0) play({ msgType: RecordType.runAyou, msgData: null });
  return board;
}

/** Lets the running round begin with the pieces as they lie, as a page does that has just loaded. */
export function saveBoard(own: MatchBoard): void {
  if (own.rounds.length === 1) return;
  const board = lay({ ...own, rounds: own.rounds.slice(0, -1) });
  own.saved = {
    mapHero: JSON.parse(board.getInitMapHeroData()) as number[][],
    mapSetting: JSON.parse(board.getInitXiaoData()) as XiaoData['mapSetting'],
  };
  own.seeds = board.getRandomSeeds();
  own.from += own.rounds.length - 1;
  own.rounds = own.rounds.slice(-1);
}
