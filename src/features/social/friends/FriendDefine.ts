import { DAY_S } from '../../../base/durations';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { Friend, FriendAsk } from './ModelFriend';

/** The pages of the friends' screen. */
export enum FriendPage {
  FriendList = 0,
  FindFridend = 1,
  FriendAsk = 2,
}

/** The kind of a row, which is also the state of its `StateView`. */
export enum FriendRowKind {
  Friend = 0,
  /** A player who can be asked to be a friend. */
  Found = 1,
  Ask = 2,
  /** A player in the search results who can't be asked: a friend, or the player himself. */
  Known = 3,
}

/** A player in a list, with what the list knows about him: each list fills one of the other fields. */
export interface FriendRow {
  playerHead: PlayerIntro;
  friendItem?: Friend;
  /** Id of a player whom the server suggests. */
  friendPid?: number;
  friendSearch?: Rec<'FriendSearchResult'>;
  friendAsk?: FriendAsk;
}

const ONLINE = 1e16;
const AWAY = 1e13;
const YEAR = 365 * DAY_S;

/**
 * Sort key: players who are online come first, then those with a higher level, a higher VIP level, and a later logout.
 */
export function orderOf({ logoutTime, level, vipLv }: PlayerIntro, now: number): number {
  const rank = level * 1e10 + vipLv * 1e8;
  return logoutTime === 0 ? ONLINE + rank : AWAY + rank + Math.max(0, YEAR - (now - logoutTime));
}
