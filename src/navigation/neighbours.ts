/*
 * What the main screens show of features that are still to come: imported in their place when they are there.
 */

export const GodWarHelper = {
  /** Tells in the town that gods fight. */
  async showBanner(): Promise<boolean> {
    return false;
  },
};

/** The ways to fight other players, behind one portal. */
export const ArenaEntry_CHILD_SYSIDS: readonly number[] = [25, 26, 101, 57, 99];
