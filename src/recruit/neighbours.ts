/*
 * What recruitment needs of features that are still to come, each with the little that is asked of it.
 */

/** Whether a draw has brought what an activity gives besides. */
export const isRewardType = (_item: { proId: number; subId: number }): boolean => false;
