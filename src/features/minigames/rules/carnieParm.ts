import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/** Row ids of the tile game's parameters. */
export enum CarnieParm {
  /** Percentages of cleared tiles that are reported to the server. */
  marks = 4,
  /** The levels for new players, and the rewards shown there. */
  levels = 5,
  rewards = 6,
}

interface Parms {
  [CarnieParm.marks]: [percent: number, unread: number][];
  [CarnieParm.levels]: number[];
  [CarnieParm.rewards]: Asset[];
}

export const carnieParm = <P extends CarnieParm>(row: P): Parms[P] =>
  RefData.getRefDic(Ref.CarnieParm)!.get(row)!.config as Parms[P];
