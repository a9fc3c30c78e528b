/** The stages that an entity has reached, as bits. Each stage runs once. */
export enum EntityFlags {
  normal = 1,
  /** The entity is loading: it cannot be shown, hidden or closed yet, only marked for that. */
  adding = 2,
  callShowBefore = 4,
  callInit = 8,
  callEnter = 16,
  callDestroyBefore = 32,
  /** Closing has begun. From now on the entity counts as destroyed. */
  toDestroy = 64,
  destroyed = 128,
  /** Closing was asked for, but the children close first. */
  leaving = 256,
}
