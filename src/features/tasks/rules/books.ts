/** A player's state in a reward book. */
export interface Place {
  points: number;
  /** The highest steps that were taken, free and paid. */
  idx: number;
  idxs: number;
  isUnlocked: boolean;
}

interface Step {
  id: number;
  /** Points that the step needs. */
  roleLevel: number;
}

/** The steps with a free reward to claim, and those with paid rewards to claim. */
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

/** Bundles of points needed to reach the last step; 0 once reached. */
export const bundlesFor = (missing: number, bundle: number): number =>
  Math.max(0, Math.ceil(missing / bundle));
