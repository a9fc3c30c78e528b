/** State of a reward, used by all lists of rewards: not reached, ready to claim, claimed. */
export enum ST {
  ing = 0,
  canget = 1,
  hasget = 2,
}
