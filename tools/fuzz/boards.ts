/*
 * Plays random boards: `npx tsx tools/fuzz/boards.ts --seed 1 --count 10000`. Each board depends only on its seed. It
 * is played with a screen, then its record is replayed as a server does and as a reloaded screen does, and finally
 * forged records are tried. A crash, an endless game or a difference ends the run and prints the command that repeats
 * the board.
 */
import { PseudoRandom } from '../../src/battle/engine/defs/PseudoRandom';
import { replayBoard } from '../../src/match3/board/replay';
import { getBoardState, registerBoardTables } from '../../src/match3/board/testing';
import { findBoardFault, makeRandomInput, playRandomly } from '../../src/match3/board/testingRandom';
import { XControl } from '../../src/match3/board/XControl';
import type { MoveRecord } from '../../src/match3/board/XDefine';
import { playSeeds } from './playSeeds';

function check(seed: number): string | null {
  const played = new XControl(() => {});
  played.initData(makeRandomInput(seed));
  let fault: string | null = null;
  playRandomly(played, seed, () => (fault ??= findBoardFault(played)));
  if (fault) return fault;

  const text = JSON.stringify(played.recordProcess);
  const state = getBoardState(played);
  const replay = replayBoard(makeRandomInput(seed), text);
  if (replay.refusal !== null) return `the server refuses it: ${replay.refusal}`;
  if (getBoardState(replay.board) !== state) return 'the server gets another board';

  const resumed = new XControl(() => {});
  resumed.initData({ ...makeRandomInput(seed), progress: JSON.parse(text) });
  if (getBoardState(resumed) !== state) return 'a resumed screen gets another board';
  return checkForged(seed, played.recordProcess);
}

/** Checks that forged records are refused, unless they could have been played. */
function checkForged(seed: number, records: MoveRecord[]): string | null {
  const random = new PseudoRandom(seed + 2);
  for (let i = 0; i < 4; i++) {
    const forged = JSON.stringify(forge(records, random));
    const { refusal, board } = replayBoard(makeRandomInput(seed), forged);
    const fault = refusal === null ? findBoardFault(board) : null;
    if (fault) return `forged ${forged}: ${fault}`;
  }
  return null;
}

function forge(records: MoveRecord[], random: PseudoRandom): unknown[] {
  const junk = [null, -1, 1e9, 0.5, 'a', [], [0], [3, 4], [0, 1, 2], { msgType: 0 }, 2, 7];
  const pick = () => junk[random.next() % junk.length];
  const list: unknown[] = structuredClone(records);
  const at = random.next() % list.length;
  const kind = random.next() % 5;
  if (kind === 0) list.splice(at, 1);
  else if (kind === 1) list.splice(at, 0, list[random.next() % list.length]);
  else if (kind === 2) list[at] = pick();
  else if (kind === 3) list[at] = { msgType: random.next() % 6, msgData: pick() };
  else
    list[at] = {
      msgType: random.next() % 5,
      msgData: [random.next() % 90, random.next() % 7, random.next() % 4],
    };
  return list;
}

registerBoardTables();
// A board takes a few milliseconds.
playSeeds({ name: 'board', tool: import.meta.url, hangMs: 20_000, check });
