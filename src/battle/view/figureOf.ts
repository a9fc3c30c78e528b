import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import type { DuelHeroView } from '../figures/DuelHeroView';

/** The figure of a unit, or null. The battle screen gives units no other kind of view. */
export function figureOf(unit: DuelHeroData): DuelHeroView | null {
  const figure = unit._IDuelHeroView as DuelHeroView | null;
  // A fallen unit may still refer to its removed figure.
  return figure?.destroyed ? null : figure;
}
