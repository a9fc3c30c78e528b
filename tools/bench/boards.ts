import { replayBoard } from '../../src/match3/board/replay';
import { CLOSE, makeInput, registerBoardTables, swap } from '../../src/match3/board/testing';
import { XControl } from '../../src/match3/board/XControl';
import type { MoveRecord, SettingRecord, XiaoInput } from '../../src/match3/board/XDefine';
import type { BenchRow } from './BenchRow';

/** How many boards one round plays, and how many moves each takes. */
const BOARDS = 250;
const MOVES = 20;
const ROUNDS = 12;

/** Organs of every stage, stones and a lock, all on cells of their own. */
const OBSTACLES: SettingRecord[] = [
  [9, 0, 201],
  [13, 0, 213],
  [25, 0, 101],
  [30, 1, -1],
  [37, 0, 410],
  [41, -1, -1],
].map(([gridId, gridType, replaceHeroId]) => ({ gridId, gridType, replaceHeroId, attr: [9], params: null }));

interface Game {
  makeBoardInput: () => XiaoInput;
  records: MoveRecord[];
}

/** A 7 × 7 board that was played through hints to its closing record. */
function playGame(seed: number, obstacles: SettingRecord[]): Game {
  const makeBoardInput = () =>
    makeInput({
      step: MOVES,
      seed: [0, 1, 2, 3, 4].map((stream) => seed + stream),
      mapSetting: obstacles.map((row) => ({ ...row })),
    });
  const board = new XControl();
  board.initData(makeBoardInput(), false);
  while (board.step > 0) {
    const [from, to] = board.autoFindHeroData();
    board.runLogicData([to === undefined ? swap(0, 1) : swap(from, to)]);
  }
  board.runLogicData([CLOSE]);
  return { makeBoardInput, records: board.recordProcess };
}

const playGames = (obstacles: SettingRecord[]) =>
  Array.from({ length: BOARDS }, (_, seed) => playGame(seed, obstacles));

/** Milliseconds that a game takes in the fastest round: the others were disturbed. Preparing does not count. */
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

/** Moves a second, each resolved with all that follows from it. */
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

/** Milliseconds in which a server sets a board up and replays its record. */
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
  const plain = playGames([]);
  return [
    { name: 'board: moves resolved', value: measureMoves(plain), unit: '/s', goal: 25_000 },
    {
      name: 'board with organs: moves resolved',
      value: measureMoves(playGames(OBSTACLES)),
      unit: '/s',
      goal: 25_000,
    },
    { name: 'board: record of 20 moves replayed', value: measureReplay(plain), unit: 'ms', goal: 2 },
  ];
}
