import type { PseudoRandom } from '../../battle/engine/defs/PseudoRandom';
import type { XControl } from './XControl';
import type { RandomType } from './XDefine';

/** Has a stream of the board hand out these draws; the list shrinks as they are taken. */
export function scriptDraws(board: XControl, kind: RandomType, draws: number[]): number[] {
  const stream = {
    next() {
      if (draws.length === 0) throw new Error('one draw too many');
      return draws.shift()!;
    },
  };
  board._randomTuple[kind] = stream as PseudoRandom;
  return draws;
}
