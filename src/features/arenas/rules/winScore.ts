import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/** Rows of the arena's parameters. */
const BASE = 3;
const BY_DISTANCE = 4;
const BY_PLACE = 5;
const LEAST = 15;
const MOST = 19;

export const arenaParm = <T>(row: number): T | undefined => RefData.parmOf(Ref.ArenaConfig, row, 'Id');

/** A player in a fight. `row` is missing when he was not challenged from a list of rivals. */
export interface Rated {
  score: number;
  /** The player's place in the ranking, 0 if he has none. */
  rank: number;
  /** Index in the winner's list of rivals. */
  row?: number;
  /** Whether he was challenged from the records of past fights: then the row does not promise a least score. */
  isRevenge?: boolean;
}

/** The score that the winner gains and the loser loses. */
export function winScore(ownScore: number, { score, rank, row = -1, isRevenge }: Rated): number {
  const bonuses = arenaParm<[place: number, score: number][]>(BY_PLACE) ?? [];
  const bonus = bonuses.find(([place]) => place === rank)?.[1] ?? 0;
  const gain = (arenaParm<number>(BASE) ?? 0) + (score - ownScore) * (arenaParm<number>(BY_DISTANCE) ?? 0);
  const least = (!isRevenge && arenaParm<number[]>(LEAST)?.[row]) || 1;
  const most = arenaParm<number[]>(MOST)?.[row] ?? Infinity;
  return Math.min(Math.floor(Math.max(least, gain + bonus)), most);
}
