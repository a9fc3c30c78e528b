/** Where a player is with a book of rewards. */
export interface Place {
  points: number;
  /** The highest steps that were taken, free and paid. */
  idx: number;
  idxs: number;
  isUnlocked: boolean;
}

interface Step {
  id: number;
  /** The points that it asks for. */
  roleLevel: number;
}

/** The steps whose free and whose paid reward waits. */
export function dueSteps<S extends Step>(
  { points, idx, idxs, isUnlocked }: Place,
  steps: readonly S[],
): { free: S[]; paid: S[] } {
  const reached = steps.filter(({ roleLevel }) => roleLevel <= points);
  return {
    free: reached.filter(({ id }) => id > idx),
    paid: isUnlocked ? reached.filter(({ id }) => id > idxs) : [],
  };
}

/** So many bundles bring the points that are missing to the last step; none from there on. */
export const bundlesFor = (missing: number, bundle: number): number =>
  Math.max(0, Math.ceil(missing / bundle));
