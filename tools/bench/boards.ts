import { replayBoard } from '../../src/match3/board/replay';
import { CLOSE, makeInput, registerBoardTables, swap } from '../../src/match3/board/testing';
import { XControl } from '../../src/match3/board/XControl';
import type { MoveRecord, SettingRecord, XiaoInput } from '../../src/match3/board/XDefine';
import type { BenchRow } from './BenchRow';

/** The number of boards in each round, and the moves on each board. */
const BOARDS = 250;
const MOVES = 20;
const ROUNDS = 12;

/** Organs that remove, raise, lower and shuffle pieces after every move, each of which can cause new lines. */
const ORGANS = [101, 102, 201, 413, 416, 421];

interface Game {
  makeBoardInput: () => XiaoInput;
  records: MoveRecord[];
}

/** A 7 × 7 board that was played by following the hints until its end. */
function playGame(seed: number, organs: number[]): Game {
  const makeBoardInput = () =>
    makeInput({
      step: MOVES,
      seed: [0, 1, 2, 3, 4].map((stream) => seed + stream),
      mapSetting: organs.map(placeOrgan),
    });
  const board = new XControl();
  board.initData(makeBoardInput(), false);
  while (board.step > 0) {
    // without a hint any swap will do
    const [from, to = 0] = board.autoFindHeroData();
    board.runLogicData([swap(from ?? 1, to)]);
  }
  board.runLogicData([CLOSE]);
  return { makeBoardInput, records: board.recordProcess };
}

function placeOrgan(replaceHeroId: number, index: number): SettingRecord {
  // down the diagonal, with more uses than there are moves
  return { gridId: 9 + 8 * index, gridType: 0, replaceHeroId, attr: [MOVES + 1], params: null };
}

const playGames = (organs: number[]) => Array.from({ length: BOARDS }, (_, seed) => playGame(seed, organs));

/**
 * Milliseconds per game in the fastest round; the slower ones were disturbed by other processes. The time for `prepare`
 * is not included.
 */
function time(games: Game[], prepare: (game: Game) => () => void): number {
  let best = Infinity;
  for (let round = 0; round < ROUNDS; round++) {
    let spent = 0;
    for (const game of games) {
      const run = prepare(game);
      const start = performance.now();
      run();
      spent += performance.now() - start;
    }
    best = Math.min(best, spent);
  }
  return best / games.length;
}

/** Moves per second, including everything that each move causes. */
function measureMoves(games: Game[]): number {
  const gameTime = time(games, ({ makeBoardInput, records }) => {
    const board = new XControl();
    board.initData(makeBoardInput(), false);
    const moves = records.slice(0, MOVES);
    return () => {
      for (const record of moves) board.runLogicData([record]);
    };
  });
  return (1000 * MOVES) / gameTime;
}

/** Milliseconds in which a server creates a board and replays its record. */
function measureReplay(games: Game[]): number {
  return time(games, ({ makeBoardInput, records }) => {
    const text = JSON.stringify(records);
    return () => {
      const { refusal } = replayBoard(makeBoardInput(), text);
      if (refusal !== null) throw new Error(`the bench's own record is refused: ${refusal}`);
    };
  });
}

export function boards(): BenchRow[] {
  registerBoardTables();
  // one after the other: boards that were played before change how fast the next ones run
  const plain = playGames([]);
  const moves = measureMoves(plain);
  const replay = measureReplay(plain);
  const movesWithOrgans = measureMoves(playGames(ORGANS));
  return [
    { name: 'moves resolved', value: moves, unit: '/s', goal: 80_000 },
    { name: 'moves resolved with six organs', value: movesWithOrgans, unit: '/s', goal: 25_000 },
    { name: 'record of 20 moves replayed', value: replay, unit: 'ms', goal: 2 },
  ];
}
