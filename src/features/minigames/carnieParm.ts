import { Ref } from '../../base/Ref';
import type { Asset } from '../../base/tables';
import { UtilConfig } from '../../framework/common/UtilConfig';
import type { CarnieParm } from './rules/carnieParm';

interface Parms {
  [CarnieParm.marks]: [percent: number, unread: number][];
  [CarnieParm.levels]: number[];
  [CarnieParm.rewards]: Asset[];
}

/** A parameter of the tile game; logs an error and returns undefined if its row is missing. */
export const carnieParm = <P extends CarnieParm>(row: P): Parms[P] | undefined =>
  UtilConfig.getCfgById(row, Ref.CarnieParm)?.config as Parms[P] | undefined;
