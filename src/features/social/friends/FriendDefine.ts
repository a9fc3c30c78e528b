import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { Friend } from './ModelFriend';

/** The pages of the friends' screen. */
export enum FriendPage {
  FriendList = 0,
  FindFridend = 1,
  FriendAsk = 2,
}

/** What a row shows: also the state of its `StateView`. */
export enum FriendRowKind {
  Friend = 0,
  /** Somebody who can be asked. */
  Found = 1,
  Ask = 2,
  /** Found, and a friend already. */
  Known = 3,
}

export interface FriendRow {
  playerHead: PlayerIntro;
  /** Of a friend. */
  friendItem?: Friend;
}

const ONLINE = 1e16;
const AWAY = 1e13;
const YEAR = 31_536_000;

/** Who is there stands first, then higher levels, then higher VIP levels, then who was there last. */
export function orderOf({ logoutTime, level, vipLv }: PlayerIntro, now: number): number {
  const rank = level * 1e10 + vipLv * 1e8;
  return logoutTime === 0 ? ONLINE + rank : AWAY + rank + Math.max(0, YEAR - (now - logoutTime));
}
