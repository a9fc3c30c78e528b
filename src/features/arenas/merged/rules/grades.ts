import { Ref } from '../../../../base/Ref';
import { RefData } from '../../../../base/RefData';
import type { MergeArenaLevelRow } from '../../../../base/tables';

/** The lowest grade, also for players without points. */
const FIRST = 1;

/** The rows of all grades, the lowest score first. */
export const gradeRows = (): MergeArenaLevelRow[] =>
  [...(RefData.getRefData(Ref.mergeArenaLevel) ?? [])].sort((a, b) => a.score - b.score);

/** The grade that a score has reached. */
export const gradeOf = (score: number): number =>
  gradeRows().findLast((row) => row.score <= score)?.target ?? FIRST;
