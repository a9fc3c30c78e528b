export { SEVEN_DAYS_LAST as CloseTime, TASK_DAYS as Days } from './rules/sevenDays';

/** State of a seven-day task: the first three are those of all tasks. */
export enum TaskState {
  doing = 0,
  reward = 1,
  rewarded = 2,
  /** Its day has not come yet. */
  unlock = 3,
}
