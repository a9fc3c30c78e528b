import { TeamType } from '../../base/Define';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';

export { SelfPitCount, SysIdToType, Type } from './rules/places';

/** Why a hero cannot join a team. */
export enum UpError {
  None = 0,
  SameHero = 1,
  MaxLvLock = 2,
}

/** How the line-up screen is opened. */
export enum MainMode {
  /** The player's team and an enemy. */
  All = 0,
  OnlySelf = 1,
  /** With the list of all teams that can be edited. */
  Edit = 2,
  /** Several teams, one tab each. */
  Mul = 3,
  ArenaPeak = 4,
}

/** Text ids of the country bonuses, by id in `Halo`. */
export const HaloToDec: Readonly<Record<number, number>> = {
  1: Strings.s200368,
  2: Strings.s200369,
  3: Strings.s200370,
  4: Strings.s200371,
};

const teamKey = (sysId: number, ttype: TeamType, tIdx = 0): string => `${sysId}${ttype}${tIdx}`;

/** Text ids of the teams' names, by system and type. */
export const TeamName: Readonly<Record<string, number>> = {
  [teamKey(SysDefine.S3, TeamType.Atk)]: Strings.s60033,
  [teamKey(SysDefine.S21, TeamType.Atk)]: Strings.s60029,
  [teamKey(SysDefine.S22, TeamType.Atk)]: Strings.s30022,
  [teamKey(SysDefine.S25, TeamType.Def)]: Strings.s60030,
  [teamKey(SysDefine.S24, TeamType.Atk)]: Strings.s60031,
  [teamKey(SysDefine.S24, TeamType.Def)]: Strings.s60032,
  [teamKey(SysDefine.S23, TeamType.Atk)]: Strings.s30023,
  [teamKey(SysDefine.S30, TeamType.Atk)]: Strings.s30030,
  [teamKey(SysDefine.S26, TeamType.Def)]: Strings.s60052,
  [teamKey(SysDefine.S57, TeamType.Atk)]: Strings.s60051,
  [teamKey(SysDefine.S113, TeamType.Atk)]: Strings.s30113,
};

export const DefaultAtkSysId = SysDefine.S21;
