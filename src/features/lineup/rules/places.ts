import { RefData } from '../../../base/RefData';
import { SysDefine } from '../../../base/SysDefine';

export enum Type {
  /** Three heroes, who enter the board that opens the battle. */
  Xiao = 0,
  /** Up to eight heroes. */
  Wheel = 1,
}

export const SelfPitCount: Readonly<Record<Type, number>> = { [Type.Xiao]: 3, [Type.Wheel]: 8 };

/** All others have teams of eight. */
export const SysIdToType: Readonly<Record<number, Type>> = {
  [SysDefine.S3]: Type.Xiao,
  [SysDefine.S30]: Type.Xiao,
  [SysDefine.S60]: Type.Xiao,
  [SysDefine.S100]: Type.Xiao,
  [SysDefine.S101]: Type.Xiao,
  [SysDefine.S113]: Type.Xiao,
};

const LEVELS_ROW = 54;
/** The player's levels that open the places of a team of eight. */
export const placeLevels = (): readonly number[] => RefData.getParm(LEVELS_ROW) ?? [];

/** How many heroes a player of a level may send. */
export const placesOf = (level: number, type = Type.Wheel): number =>
  type === Type.Xiao ? SelfPitCount[type] : placeLevels().filter((from) => from <= level).length;

/** Who stands where nobody was chosen: the strongest that are free. Several teams share them in turn. */
export const standIns = <T>(
  strongestFirst: readonly T[],
  { level, sysId, teams, index }: { level: number; sysId: number; teams: number; index: number },
): T[] =>
  strongestFirst
    .filter((_, at) => at % Math.max(1, teams) === index)
    .slice(0, placesOf(level, SysIdToType[sysId]));
