import type { EntityClass } from '../framework/ecs/Entity';

/*
 * What the campaign's screens show of features that are still to come: imported in their place when they are there.
 */

/** The player's head, power and money at the upper edge. */
export const MainHeadEntity = null as EntityClass | null;

export const MainEntity = {
  /** The abyss begins with the difficulty that waits for the player when it is shown next. */
  ABYSS_REFRESH_FORCE: true,
};
