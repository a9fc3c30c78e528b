import { loadContent } from '../../../src/battle/engine/testing/tables';
import { randomBattle } from '../../../src/battle/engine/testing/randomBattle';
import { fight } from '../../../src/battle/engine/testing/trace';
import { getBoardState, registerBoardTables } from '../../../src/match3/board/testing';
import { makeRandomInput, playRandomly } from '../../../src/match3/board/testingRandom';
import { XControl } from '../../../src/match3/board/XControl';

/** Returns a short number for a long text, to compare texts. */
function digest(text: string): number {
  let sum = 0;
  for (let i = 0; i < text.length; i++) sum = (Math.imul(sum, 31) + text.charCodeAt(i)) | 0;
  return sum >>> 0;
}

function battle(seed: number): string {
  const { content, report } = randomBattle(seed, seed % 2 === 0);
  loadContent(content);
  const { summary, trace } = fight(report);
  return `${trace.length} draws ${digest(trace.join())} ${digest(JSON.stringify(summary))}`;
}

function board(seed: number): string {
  const played = new XControl();
  played.initData(makeRandomInput(seed));
  playRandomly(played, seed);
  return `${played.recordProcess.length} records ${digest(getBoardState(played))}`;
}

/** Plays battles and boards from seeds. Each line contains the results that must be the same on every machine. */
export function replays(count: number): string[] {
  const seeds = Array.from({ length: count }, (_, index) => index + 1);
  const battles = seeds.map((seed) => `battle ${seed}: ${battle(seed)}`);
  registerBoardTables();
  return [...battles, ...seeds.map((seed) => `board ${seed}: ${board(seed)}`)];
}
