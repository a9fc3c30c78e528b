/** The days that have tasks. */
export const Days = 7;
/** In seconds: how long after its start it ends. */
export const CloseTime = 864000;

/** State of a seven-day task: the first three are those of all tasks. */
export enum TaskState {
  doing = 0,
  reward = 1,
  rewarded = 2,
  /** Its day has not come yet. */
  unlock = 3,
}
