import { ArmyJoinType, ArmyPost } from '../../base/Define';
import { Strings } from '../../framework/common/Strings';
import { MOST_HEROES, weekBands } from './rules/bossRewards';

export { ApplyArgs, ApplyOp, DonateType, JoinArgs, SignCount } from './rules/armyRules';

/** Text ids of the ways to join. */
export const JoinTypeDes: Readonly<Record<ArmyJoinType, number>> = {
  [ArmyJoinType.AUTO]: Strings.s3100018,
  [ArmyJoinType.CHECK]: Strings.s3100019,
  [ArmyJoinType.CANNOT]: Strings.s3100020,
};

export const PostDes: Readonly<Record<ArmyPost, number>> = {
  [ArmyPost.INVALID]: Strings.s4041353,
  [ArmyPost.LEADER]: Strings.s3100081,
  [ArmyPost.VICE_LEADER]: Strings.s3100082,
  [ArmyPost.MEMBER]: Strings.s3100083,
  [ArmyPost.MEMBER1]: Strings.s3100084,
  [ArmyPost.MEMBER2]: Strings.s3100085,
  [ArmyPost.MEMBER3]: Strings.s3100086,
};

/** Rows loaded at once. */
export const listSignleLimit = 10;
/** Ranges of places in the list of guilds whose order is shuffled each time. */
export const randomSortInterval: readonly (readonly [first: number, last: number])[] = [
  [1, 20],
  [21, 50],
];
export const bossEmbattleMaxCnt = MOST_HEROES;
export const bossWeekRewardRank = weekBands;

/** Bit flags: why a donation is not possible. */
export enum DonateError {
  None = 0,
  /** The player has already made this donation today. */
  Count = 1,
  Vip = 2,
}

export enum DonateBoxState {
  /** The box was already taken as often as the guild has places for members. */
  MaxMember = 0,
  /** The guild does not have enough points. */
  Limit = 1,
  Reward = 2,
  Rewarded = 3,
}
