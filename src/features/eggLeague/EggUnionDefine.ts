import type { EggLeagueBuff } from '../../base/Define';
import type { Rec, Resp } from '../../net/schema/fields';

/** The state of a league, as the server tells it. */
export type EggUnion = Resp<'EggLeagueInfo'>;
export type EggBoss = Rec<'EggLeagueBoss'>;
export type EggBuff = { type: EggLeagueBuff; tsp: number };

/**
 * Message that closes the screens of a league: `actClose` is true when the league is over, false when the
 * player leaves it.
 */
export interface CloseEggUnion {
  aid: number;
  actClose: boolean;
}

/** Parameter of a camp's tab. */
export interface CampParam {
  aid: number;
  camp: number;
}
