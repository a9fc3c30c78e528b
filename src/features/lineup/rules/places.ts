import { RefData } from '../../../base/RefData';
import { SysDefine } from '../../../base/SysDefine';

export enum Type {
  /** Three heroes, who enter the board that opens the battle. */
  Xiao = 0,
  /** Up to eight heroes. */
  Wheel = 1,
}

export const SelfPitCount: Readonly<Record<Type, number>> = { [Type.Xiao]: 3, [Type.Wheel]: 8 };

/** Systems with teams of three; all others have teams of eight. */
export const SysIdToType: Readonly<Record<number, Type>> = {
  [SysDefine.S3]: Type.Xiao,
  [SysDefine.S30]: Type.Xiao,
  [SysDefine.S60]: Type.Xiao,
  [SysDefine.S100]: Type.Xiao,
  [SysDefine.S101]: Type.Xiao,
  [SysDefine.S113]: Type.Xiao,
};

/** Row of the general parameters that `placeLevels` reads. */
export const LEVELS_ROW = 54;
/** The player's levels that open the places of a team of eight. */
export const placeLevels = (): readonly number[] => RefData.getParm(LEVELS_ROW) ?? [];

/** Number of places that are open at a player's level. */
export const placesOf = (level: number, type = Type.Wheel): number =>
  type === Type.Xiao ? SelfPitCount[type] : placeLevels().filter((from) => from <= level).length;

/**
 * A team by place without the heroes whom the line-up screen would not let in: a second one of a family on boards, and those
 * for whom no place is open.
 */
export function admitted<T extends Pick<Brief, 'eid' | 'id'>>(
  team: readonly (T | null)[],
  level: number,
  type = Type.Wheel,
): (T | null)[] {
  const places = placesOf(level, type);
  const kinds = new Set<number>();
  return team.map((hero) => {
    const kind = hero && (type === Type.Xiao ? hero.id : hero.eid);
    if (kind === null || kinds.has(kind) || kinds.size >= places) return null;
    kinds.add(kind);
    return hero;
  });
}

/** Number of candidates that `promising` returns: more can never be in teams at the same time. */
const HEROES = 24;

interface Brief {
  eid: number;
  id: number;
  lv: number;
  star: number;
}

/** A rough estimate of a hero's strength. */
const promiseOf = ({ lv, star }: Brief): number => (lv + 12) * (star + 40);

/** The most promising heroes. Only their exact power is calculated, because that takes long. */
export const promising = <T extends Brief>(heroes: readonly T[]): T[] =>
  [...heroes].sort((a, b) => promiseOf(b) - promiseOf(a) || b.id - a.id || a.eid - b.eid).slice(0, HEROES);

/**
 * Heroes for a team that the player has left empty: the strongest free ones. Several empty teams take turns
 * in choosing.
 */
export function standIns<T extends Pick<Brief, 'eid'>>(
  strongestFirst: readonly T[],
  /** All teams of the system; 0 for empty places. */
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
