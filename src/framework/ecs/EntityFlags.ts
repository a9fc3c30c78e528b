/** How far an entity has come, as bits. Each stage runs once. */
export enum EntityFlags {
  normal = 1,
  /** Its resources load: it cannot be shown, hidden or closed yet, only marked for that. */
  adding = 2,
  callShowBefore = 4,
  callInit = 8,
  callEnter = 16,
  callDestroyBefore = 32,
  /** Its closing has begun; from here on it counts as destroyed. */
  toDestroy = 64,
  destroyed = 128,
}
