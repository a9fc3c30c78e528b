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

/** So many can ever stand in teams at once. */
const HEROES = 24;

interface Brief {
  eid: number;
  id: number;
  lv: number;
  star: number;
}

/** Roughly how strong a hero can be. */
const promiseOf = ({ lv, star }: Brief): number => (lv + 12) * (star + 40);

/** Those of many among whom the strongest are looked for: to reckon all of them takes long. */
export const promising = <T extends Brief>(heroes: readonly T[]): T[] =>
  [...heroes].sort((a, b) => promiseOf(b) - promiseOf(a) || b.id - a.id || a.eid - b.eid).slice(0, HEROES);

/** Who stands in a team for which nobody was chosen: the strongest that are free. Several such teams share them in turn. */
export function standIns<T extends Pick<Brief, 'eid'>>(
  strongestFirst: readonly T[],
  /** All teams of the system, by the ids of those who were chosen. */
  teams: readonly (readonly number[])[],
  { level, sysId, index }: { level: number; sysId: number; index: number },
): T[] {
  const chosen = new Set(teams.flat());
  const empty = teams.flatMap((team, at) => (team.some(Boolean) ? [] : [at]));
  const turn = empty.indexOf(index);
  return strongestFirst
    .filter(({ eid }) => !chosen.has(eid))
    .filter((_, at) => at % empty.length === turn)
    .slice(0, placesOf(level, SysIdToType[sysId]));
}
