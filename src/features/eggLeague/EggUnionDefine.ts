import type { EggLeagueBuff } from '../../base/Define';
import type { Rec, Resp } from '../../net/schema/fields';

/** What the server tells of a league. */
export type EggUnion = Resp<'EggLeagueInfo'>;
export type EggBoss = Rec<'EggLeagueBoss'>;
export type EggBuff = { type: EggLeagueBuff; tsp: number };

/** The screens of a league shall close: it is over, or the player leaves it. */
export interface CloseEggUnion {
  aid: number;
  actClose: boolean;
}

/** A camp's tab. */
export interface CampParam {
  aid: number;
  camp: number;
}
